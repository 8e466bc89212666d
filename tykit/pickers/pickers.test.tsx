import { fireEvent, render, screen } from '@testing-library/react-native';
import { BusinessEmployeeNumPicker } from '../biz/account/enterprise';
import { findBusinessIndustryName } from '../biz/account/industries';
import { FormSelect } from '../form/FormSelect';

test('accepts 0 as a choice, and reports it only once it is confirmed', () => {
  const onChange = jest.fn();
  render(
    <BusinessEmployeeNumPicker value={['1']} onChange={onChange}>
      <FormSelect label="企业人数" />
    </BusinessEmployeeNumPicker>,
  );
  fireEvent.press(screen.getByText('企业人数'));
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('50-99');
  fireEvent.press(screen.getByText('1-49'));
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('确定'));
  expect(onChange.mock.calls).toEqual([[[0]]]);
  expect(screen.queryByText('1-49')).toBeNull();
});

test('an industry is found by its number or the text of it', () => {
  expect([0, '0', 99, undefined].map(findBusinessIndustryName)).toEqual([
    '农、林、牧、渔业',
    '农、林、牧、渔业',
    undefined,
    undefined,
  ]);
});
