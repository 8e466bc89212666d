import { Component, memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CouponCodeVO } from '~/api/records/coupons';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { deepEqual } from '~/core/util/equal';
import { CouponFrame } from '~/tykit/biz/coupon/CouponFrame';
import { scopeText } from '~/tykit/biz/coupon/words';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { look } from '~/tykit/look';
import { PromptModal } from '~/tykit/modal/PromptModal';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { groupCoupons } from './groups';
import type { CouponChoiceStore } from './store';

type Choice = new () => CouponChoiceStore;

/** Makes the screen to choose coupons for an order's goods or for its freight. `name` is the word for these coupons. */
export function couponScreen(ChoiceStore: Choice, name: '优惠券' | '运费券') {
  class CouponChoice extends Component<ScreenProps<'UseCoupon' | 'UseFreightCoupon'>> {
    store!: CouponChoiceStore;

    override render() {
      return (
        <View style={{ flex: 1, backgroundColor: look.ground }}>
          <Header
            title={`使用${name}`}
            renderRight={() => (
              <Tap label="使用说明" reach={10} onPress={this.store.changeHelp} style={{ paddingHorizontal: look.edge }}>
                <Text style={{ fontSize: 12 }}>使用说明</Text>
              </Tap>
            )}
          />
          <LoadedPart load={() => this.store.load(this.props.route.params)}>
            {() => <CheckoutCouponList name={name} />}
          </LoadedPart>
          <CouponUsageNotes />
        </View>
      );
    }
  }
  return CacheDecorator()(StoreProvider(ChoiceStore)(CouponChoice));
}

const CheckoutCouponList = Relax<CouponChoiceStore, { name: string }>()(
  ['tabKey', 'coupons', 'storeIds', 'chosen', 'changeTabKey', 'onChooseCoupon', 'onSubmit'],
  ({ name, relaxProps: { tabKey, coupons, storeIds, chosen, ...store } }) => {
    const lists = groupCoupons(coupons, storeIds);
    const usable = [
      ...lists.stores.map((group) => ({ title: group.storeName ?? '', coupons: group.coupons })),
      ...(lists.commonCoupons.length ? [{ title: '通用券', coupons: lists.commonCoupons }] : []),
    ];
    const groups = tabKey === 0 ? usable : lists.disableCoupons;
    const count = tabKey === 0 ? lists.enableCount : lists.disableCount;
    return (
      <>
        <LineTabs
          tabs={[`可用${name}(${lists.enableCount})`, `不可用${name}(${lists.disableCount})`]}
          active={tabKey}
          onChange={store.changeTabKey}
        />
        {count === 0 ? (
          <TYEmpty desc="啊哦，什么券都没有~" marginTop={260} />
        ) : (
          <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.body}>
            {groups.map((group) => (
              <View key={group.title} style={{ gap: look.gap }}>
                <Text style={styles.title}>
                  {group.title}({group.coupons.length})
                </Text>
                {group.coupons.map((coupon) => (
                  <Choice
                    key={coupon.couponCodeId}
                    coupon={coupon}
                    isChosen={tabKey === 0 ? chosen.includes(coupon.couponCodeId ?? '') : undefined}
                    onChoose={store.onChooseCoupon}
                  />
                ))}
              </View>
            ))}
          </ScrollView>
        )}
        {tabKey === 0 && count > 0 && <SubmitBar text="确定" onClick={store.onSubmit} />}
      </>
    );
  },
);

interface ChoiceProps {
  coupon: CouponCodeVO;
  /** Absent for a coupon that can't be chosen. */
  isChosen?: boolean;
  onChoose: (coupon: CouponCodeVO) => unknown;
}

/** The `scopeType` of coupons for certain categories. The checkout describes their scope as certain goods. */
const CATEGORIES = 5;

/** A tick can reload hundreds of coupons. Comparing them by value draws only the changed ones again. */
const Choice = memo(
  ({ coupon, isChosen, onChoose }: ChoiceProps) => (
    <CouponFrame
      coupon={coupon}
      scope={scopeText(coupon.scopeType === CATEGORIES ? {} : coupon)}
      {...(isChosen === undefined ? { style: { opacity: 0.6 } } : { isChosen, onPress: () => void onChoose(coupon) })}
    />
  ),
  deepEqual,
);

const notes = [
  '1、优惠券有使用期限限制，过了有效期不能使用；',
  '2、每家店铺只能使用一张店铺券；',
  '3、每次提交的订单只能使用一张通用券；',
  '4、每次提交的订单只能使用一张运费券；',
  '5、商品需在排除满系营销活动的优惠金额后判断是否满足店铺券使用门槛；',
  '6、商品需在排除满系营销活动以及店铺券的优惠金额后判断是否满足通用券使用门槛；',
  '7、订单需在排除满系营销活动、店铺券以及通用券的优惠金额后判断是否满足运费券使用门槛；',
];

const CouponUsageNotes = Relax<CouponChoiceStore>()(
  ['showHelp', 'changeHelp'],
  ({ relaxProps: { showHelp, changeHelp } }) => (
    <PromptModal visible={showHelp} title="优惠券使用说明" closable onClose={changeHelp}>
      {notes.map((note) => (
        <Text key={note} style={{ marginBottom: 6, lineHeight: 20 }}>
          {note}
        </Text>
      ))}
    </PromptModal>
  ),
);

const styles = StyleSheet.create({
  body: { padding: look.edge, gap: look.edge },
  title: { fontSize: 12, color: look.soft },
});
