import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { world } from '~/test/world';
import { digitsIn } from './digitsIn';
import { FormInput } from './FormInput';
import { FormSelect } from './FormSelect';
import { validator } from './validator';
import { ValidConst } from './validConst';

test.each<[...Parameters<typeof validator>, string | boolean]>([
  ['', '昵称', { required: true, minLength: 2, maxLength: 20 }, '请填写昵称'],
  ['  ', '昵称', { required: true }, '请填写昵称'],
  ['林', '昵称', { required: true, minLength: 2, maxLength: 20 }, '昵称 应该在2～20个字符之间'],
  ['行'.repeat(51), '开户行', { required: true, minLength: 0, maxLength: 50 }, '开户行 不能大于50个字符'],
  ['行', '开户行', { minLength: 2 }, '开户行 不能小于2个字符'],
  ['', '开户行', { minLength: 2 }, true],
  [[], '营业执照', { required: true, pic: true }, '请上传营业执照'],
  [['a.png'], '营业执照', { required: true, pic: true }, true],
  ['13812345678', '手机号', { regexType: 'mobile' }, true],
  ['23812345678', '手机号', { regexType: 'mobile' }, '手机号 输入错误'],
  ['', '手机号', { regexType: 'mobile' }, true],
  [undefined, '手机号', { regexType: 'mobile' }, '手机号 输入错误'],
  ['1', '编号', { regexType: 'unknown' }, false],
  ['ab', '编号', { regexString: '^[a-z]+$', regexType: 'number' }, true],
])('a field with %j as %s', (value, label, rules, expected) => {
  const passed = validator(value, label, rules);
  expect(world.tips[0] ?? passed).toBe(expected);
  expect(passed).toBe(expected === true);
});

const fits: Partial<Record<keyof typeof ValidConst, [right: string[], wrong: string[]]>> = {
  zeroOne: [
    ['0.5', '0.05', '0.55', '1.00'],
    ['0', '0.0', '0.00', '1.01', '2'],
  ],
  price: [
    ['0.5', '0.00', '12.30', '100'],
    ['0', '01', '1.234', '1.', '-1'],
  ],
  zeroPrice: [
    ['0', '0.5', '8'],
    ['00', ''],
  ],
  telephone: [
    ['0571-12345678', '4008001234'],
    ['1-2-3', ''],
  ],
  emoji: [['好🎁的'], ['好的']],
  email: [['a.b-c@mail.example.com'], ['a@b', 'a b@c.com']],
  discount: [
    ['0', '9.5', '99.99', '100.00'],
    ['100.01', '05', '101'],
  ],
  sortNum: [
    ['0', '999'],
    ['1000', '01'],
  ],
  password: [
    ['abc123', '￥【】、。“'],
    ['abc12', 'abc 123', '密码密码密码'],
  ],
  companyName: [
    ['云栖（杭州）茶业_1-2', ''],
    ['云栖 茶业', '云栖&茶业'],
  ],
  idCard: [
    ['330106199902291234', '33010620001231123X'],
    ['330106199902301234', '330106199904311234', '33010619990229123'],
  ],
};
test.each(Object.entries(fits))('the pattern %s', (name, [right, wrong]) => {
  const pattern = ValidConst[name as keyof typeof ValidConst];
  expect(right.filter((text) => !pattern.test(text))).toEqual([]);
  expect(wrong.filter((text) => pattern.test(text))).toEqual([]);
});

function PhoneOwner({ onChange }: { onChange: (text: string) => void }) {
  const [phone, setPhone] = useState('1381234567');
  const keep = (text: string) => {
    onChange(text);
    setPhone(text);
  };
  return <FormInput label="手机号" type="tel" maxLength={11} defaultValue={phone} onChange={keep} />;
}

test('a text row shows its owner’s value, and refuses a digit too many', () => {
  const onChange = jest.fn();
  render(<PhoneOwner onChange={onChange} />);
  const input = screen.getByLabelText('手机号');
  fireEvent.changeText(input, '13812345678');
  fireEvent.changeText(input, '138123456789');
  expect(input.props.value).toBe('13812345678');
  expect(onChange.mock.calls).toEqual([['13812345678']]);
});

test.each([
  ['138 1234 5678', 11, '', '13812345678'],
  ['+86 138-1234-5678', 11, '', '13812345678'],
  ['008613812345678 林小满', 11, '', '13812345678'],
  ['8612', 11, '861', '8612'],
  ['验证码：861234', 6, '', '861234'],
  ['139812345678', 11, '13812345678', '13812345678'],
])('typing "%s" into a field of %d digits that held "%s"', (text, most, before, taken) => {
  expect(digitsIn(text, most, before)).toBe(taken);
});

test('a text row drops its text when it becomes another field', () => {
  const { rerender } = render(<FormInput label="个人名称" />);
  fireEvent.changeText(screen.getByLabelText('个人名称'), '林小满');
  rerender(<FormInput label="个人名称" onChange={() => undefined} />);
  rerender(<FormInput label="单位名称" />);
  expect(screen.getByLabelText('单位名称').props.value).toBe('');
});

test('a choice row shows the choice, and can be pressed unless it is disabled', () => {
  const onPress = jest.fn();
  const { rerender } = render(<FormSelect label="公司性质" placeholder="请选择" onPress={onPress} />);
  fireEvent.press(screen.getByText('请选择'));
  rerender(
    <FormSelect label="公司性质" placeholder="请选择" selected={{ value: '民营' }} onPress={onPress} disabled />,
  );
  fireEvent.press(screen.getByText('民营'));
  expect(onPress).toHaveBeenCalledTimes(1);
});
