/*
 * Shows the select-all box and the delete button of the footprint page while editing is on. The
 * box counts as ticked once as many rows are selected as are loaded, never for an empty list.
 */
import { SelectionBar, SelectionButton } from '~/tykit/page/SelectionBar';
import { onDeleteClick, onSelectAll } from '../actions';
import { footprintMain } from '../constant';

export function DeleteBar() {
  const isEdited = footprintMain.use((state) => state.isEditOperation);
  const loaded = footprintMain.use((state) => state.footprintList.length);
  const selected = footprintMain.use((state) => state.selectedFootprintList.length);
  if (!isEdited) return null;
  return (
    <SelectionBar checked={loaded > 0 && selected === loaded} onCheck={onSelectAll}>
      <SelectionButton text={`删除(${selected})`} isOn={selected > 0} onPress={onDeleteClick} />
    </SelectionBar>
  );
}
