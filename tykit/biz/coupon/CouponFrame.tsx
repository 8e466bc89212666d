import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { CouponCodeVO } from '~/api/records/coupons';
import { theme } from '~/core/theme';
import { Tick } from '~/tykit/check/Tick';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { _buildMaxDiscountLimit } from './buildMaxDiscountLimit';
import { CouponFaceValue } from './CouponFaceValue';
import { getCouponIconLinear } from './coupon';
import { GradientTag } from './GradientTag';
import { thresholdText, typeText, validityText } from './words';

interface CouponFrameProps {
  coupon: CouponCodeVO;
  /** Shown beside the coupon's kind. Default: the coupon's name. */
  title?: string;
  /** The goods that the coupon is for: `scopeText` or `namedScopeText`. */
  scope?: string;
  validity?: string;
  onPress?: () => void;
  /** Shows the card as one of several choices, chosen or not. */
  isChosen?: boolean;
  /** Buttons and their texts, below the title at the right. */
  control?: ReactNode;
  /** Shown at the right end of the whole card. */
  end?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The layout of every coupon card: its value and threshold at the left, its name, scope and validity at the right. */
export function CouponFrame({ coupon, onPress, isChosen, control, end, style, ...words }: CouponFrameProps) {
  const { title = coupon.couponName ?? '', scope, validity = validityText(coupon) } = words;
  const type = typeText(coupon);
  const content = (
    <>
      <View style={[styles.worth, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
        <CouponFaceValue couponInfo={coupon} />
        <Text numberOfLines={1} style={styles.threshold}>
          {thresholdText(coupon)}
        </Text>
        {Boolean(coupon.couponWillEnd || coupon.nearOverdue) && (
          <Text style={[styles.mark, { backgroundColor: theme.getThemeColor(), color: theme.getThemeTextColor() }]}>
            即将过期
          </Text>
        )}
      </View>
      {/* A control lies beside the lines, below the title. */}
      <View style={[styles.words, !control && { justifyContent: 'center' }]}>
        <View style={styles.title}>
          {type ? (
            <GradientTag text={type} labelBoxStyle={{ minWidth: 58 }} linearColorStyle={getCouponIconLinear(coupon)} />
          ) : null}
          <Text numberOfLines={1} style={styles.name}>
            {title.trim()}
          </Text>
        </View>
        <View style={[styles.lines, control ? { marginRight: CONTROL } : null]}>
          {scope ? <Text style={styles.small}>限{scope}可用</Text> : null}
          {_buildMaxDiscountLimit(coupon, styles.small)}
          {validity ? <Text style={styles.small}>{validity}</Text> : null}
        </View>
      </View>
      {end}
      {isChosen !== undefined && <Tick checked={isChosen} />}
    </>
  );
  return (
    <View style={[styles.card, style]}>
      {onPress ? (
        <Tap
          label={title || type}
          role={isChosen === undefined ? 'button' : 'checkbox'}
          checked={isChosen}
          onPress={onPress}
          style={styles.content}
        >
          {content}
        </Tap>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      {control ? (
        <View pointerEvents="box-none" style={styles.control}>
          {control}
        </View>
      ) : null}
    </View>
  );
}

const CONTROL = 80;
const TITLE = 20;
const PADDING = 10;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  content: { flex: 1, minHeight: 88, paddingRight: PADDING, flexDirection: 'row', alignItems: 'center', gap: PADDING },
  worth: {
    width: '26%',
    minWidth: 76,
    maxWidth: 96,
    padding: 8,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
  },
  mark: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: 4,
    paddingVertical: 1,
    borderBottomRightRadius: look.radius,
    fontSize: 10,
  },
  words: { flex: 1, alignSelf: 'stretch', paddingVertical: PADDING, gap: 6 },
  title: { height: TITLE, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontWeight: '500' },
  lines: { gap: 4, paddingTop: 4 },
  small: { fontSize: 10, color: look.soft },
  // Grey could hardly be read on the coloured background.
  threshold: { fontSize: 10 },
  // Lies beside the lines, so that the title keeps its full width. The card grows with it.
  control: {
    width: CONTROL,
    marginLeft: -CONTROL - PADDING,
    marginRight: PADDING,
    paddingTop: PADDING + TITLE + 4,
    paddingBottom: PADDING,
    gap: 4,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
  },
});
