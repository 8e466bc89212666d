import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { choosable } from '~/tykit/biz/cart/choosable';
import { Price } from '~/tykit/biz/price/Price';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Check } from '~/tykit/check/Check';
import { AccessibilityLabel } from '~/tykit/constants';
import { NumInput } from '~/tykit/form/NumInput';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { onsSpecsModalClick } from '../actions/chooser';
import { openLayer } from '../actions/layers';
import { onStepperClick } from '../actions/lines';
import { onGoGoodsDetailClick } from '../actions/open';
import { onCheckGoodsClick } from '../actions/selection';
import { cartMain } from '../constant';
import { type CartLine, isBuyable } from '../rules/lines';
import { Exchange } from './Exchange';
import { GoodsPicture } from './GoodsPicture';

const { GOODS_CHECKBOX, JUMP, STEPPER } = AccessibilityLabel.SHOP_CART;

/** A line of the cart. It selects its own values from the state, so a tap on another line doesn't draw it again. */
export function SkuItem({ goodsInfoId }: { goodsInfoId: string }) {
  const line = cartMain.use((state) => state.lines[goodsInfoId]);
  const isTicked = cartMain.use((state) => state.checkedIds.includes(goodsInfoId));
  const isEdit = cartMain.use((state) => state.isEdit);
  if (!line) return null;
  const name = line.goodsInfoName ?? '';
  return (
    <View>
      <View style={styles.row}>
        <Check
          label={[name, line.specText].filter(Boolean).join(' ')}
          accessibilityLabel={`${GOODS_CHECKBOX}-${name}`}
          checked={isTicked}
          disable={!isEdit && !isBuyable(line)}
          onCheck={(isTicked) => onCheckGoodsClick(goodsInfoId, isTicked)}
        />
        <Goods line={line}>
          <Choices line={line} />
        </Goods>
      </View>
      <Exchange goodsInfoId={goodsInfoId} />
    </View>
  );
}

/** A line whose goods can't be bought any more. */
export const InvalidSkuItem = ({ line }: { line: CartLine }) => (
  <View style={styles.row}>
    <Goods line={line} />
  </View>
);

function Goods({ line, children }: { line: CartLine; children?: React.ReactNode }) {
  const { goodsInfoId, goodsInfoName = '', goodsStatus, statusFlagText } = line;
  const warning = cartMain.use((state) => state.validateGoodsTipObj[goodsInfoId]);
  const open = () => onGoGoodsDetailClick(goodsInfoId);
  return (
    <>
      <Tap label={`查看${goodsInfoName}`} onPress={open}>
        <GoodsPicture src={line.goodsInfoImg} goodsStatus={goodsStatus} />
      </Tap>
      <View style={styles.words}>
        <Tap label={goodsInfoName} id={`${JUMP}-${goodsInfoName}`} onPress={open}>
          <Text numberOfLines={2} style={[styles.name, !children && { color: look.soft }]}>
            {goodsInfoName}
          </Text>
        </Tap>
        {children}
        {warning || statusFlagText ? (
          <Text style={styles.warning}>{warning?.replace('|', '，') || statusFlagText}</Text>
        ) : null}
        <View style={styles.bottom}>
          <View style={{ flex: 1 }}>
            <Price price={line.marketPrice} buyPoint={line.buyPoint} color={!children && { color: look.soft }} />
          </View>
          {children && isBuyable(line) ? (
            <NumInput
              accessibilityLabel={STEPPER}
              value={line.buyCount}
              min={1}
              onDelayChange={(count) => void onStepperClick(goodsInfoId, count)}
            />
          ) : (
            <Text style={styles.soft}>×{line.buyCount}</Text>
          )}
        </View>
      </View>
    </>
  );
}

/** Buttons for the line's spec and promotion. */
function Choices({ line }: { line: CartLine }) {
  const { goodsInfoId, specText, marketingId } = line;
  const promotions = choosable(line.marketingPluginLabels);
  const promotion = promotions.find((label) => String(label.marketingId) === marketingId);
  const color = theme.getThemeColor();
  return (
    <View style={styles.choices}>
      {specText ? (
        <SlowTap
          label={`规格：${specText}`}
          reach={8}
          onPress={() => onsSpecsModalClick(goodsInfoId)}
          style={styles.pill}
        >
          <Text numberOfLines={1} style={styles.spec}>
            {specText}
          </Text>
          <Icon name="down" size={12} color={look.soft} />
        </SlowTap>
      ) : null}
      {promotions.length > 1 && (
        <Tap
          label="修改促销"
          reach={8}
          onPress={() => openLayer({ kind: 'promotion', goodsInfoId })}
          style={[styles.pill, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}
        >
          <Text numberOfLines={1} style={[styles.spec, { color }]}>
            {promotion?.marketingDesc ?? '选择促销'}
          </Text>
          <Icon name="down" size={12} color={color} />
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  words: { flex: 1, minHeight: 80, gap: 4 },
  name: { lineHeight: 20 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  pill: {
    maxWidth: '100%',
    height: 20,
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: look.ground,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
  },
  spec: { flexShrink: 1, fontSize: 12, color: look.soft },
  warning: { fontSize: 12, color: look.wrong },
  bottom: { flexDirection: 'row', alignItems: 'center', marginTop: 'auto' },
  soft: { fontSize: 12, color: look.soft },
});
