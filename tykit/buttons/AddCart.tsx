import type { StyleProp, ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { AccessibilityLabel } from '../constants';
import { Icon } from '../Icon';
import { Tap } from '../Tap';

interface AddCartProps {
  skuId?: string;
  goodsId?: string;
  /** False lets goods be added; otherwise a press only runs `disableAddCallBack`. */
  disableAdd?: boolean;
  disableAddCallBack?: () => void;
  spuAddCartFunc?: (skuId: string) => void;
  /** Goods of a flash sale. `changeFlashFlag` is called with this after the goods were added. */
  isFlashFlag?: boolean;
  changeFlashFlag?: (isFlashFlag: boolean | undefined, goodsId: string | undefined, skuId: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** The small cart button on a card of goods. */
export function AddCart({
  skuId = '',
  goodsId,
  disableAdd = true,
  disableAddCallBack = noop,
  spuAddCartFunc = noop,
  isFlashFlag,
  changeFlashFlag,
  style,
}: AddCartProps) {
  const press = () => {
    if (disableAdd) return disableAddCallBack();
    spuAddCartFunc(skuId);
    changeFlashFlag?.(isFlashFlag, goodsId, skuId);
  };
  return (
    <Tap
      label="加入购物车"
      id={AccessibilityLabel.GOODS_LIST.ADDCART}
      reach={9}
      onPress={press}
      style={[{ width: 22, height: 22 }, style]}
    >
      <Icon name="cart" size={21} color={theme.getThemeColor()} />
    </Tap>
  );
}
