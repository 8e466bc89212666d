import { Relax } from '~/core/state/store';
import { Confirm } from '~/tykit/modal/alerts';
import { SelectionBar, SelectionButton } from '~/tykit/page/SelectionBar';
import type { UserStoreStore } from '../store';

export const EditBar = Relax<UserStoreStore>()(
  ['checkedItems', 'checkAll', 'hasInvalid', 'changeCheckAllStatus', 'deleteFollows', 'deleteInvalidGoods'],
  ({ relaxProps: { checkedItems, checkAll, hasInvalid, deleteFollows, ...store } }) => {
    const ask = () =>
      Confirm({
        title: '删除收藏',
        text: '您确定要删除所选商品？',
        cancelText: '取消',
        okText: '确定',
        okFn: deleteFollows,
      });
    return (
      <SelectionBar checked={checkAll} onCheck={store.changeCheckAllStatus}>
        <SelectionButton text="清除失效商品" isOn={hasInvalid} onPress={store.deleteInvalidGoods} />
        <SelectionButton text={`删除${checkedItems.length || ''}`} isOn={checkedItems.length > 0} onPress={ask} />
      </SelectionBar>
    );
  },
);
