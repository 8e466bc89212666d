import { SelectionBar, SelectionButton } from '../../../tykit/page/SelectionBar';
import { isSelectedAll, onDeleteClick, onSelectAll } from '../actions';
import { footprintMain } from '../constant';

export function DeleteBar() {
  const state = footprintMain.use();
  const count = state.selectedFootprintList.length;
  if (!state.isEditOperation) return null;
  return (
    <SelectionBar checked={isSelectedAll(state)} onCheck={onSelectAll}>
      <SelectionButton text={`删除(${count})`} isOn={count > 0} onPress={onDeleteClick} />
    </SelectionBar>
  );
}
