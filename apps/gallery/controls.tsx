import { fromJS, type List, type MapOf } from 'immutable';
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import { msg, tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { pause } from '~/core/util/pause';
import { handleValue } from '~/tykit/biz/cart/startSale';
import { AddCart } from '~/tykit/buttons/AddCart';
import { KitButton } from '~/tykit/buttons/KitButton';
import { LongButton, LongSimpleButton } from '~/tykit/buttons/LongButton';
import { SendButton } from '~/tykit/buttons/SendButton';
import { Submit } from '~/tykit/buttons/Submit';
import { Check } from '~/tykit/check/Check';
import { RadioBox } from '~/tykit/check/RadioBox';
import { RadioHook } from '~/tykit/check/RadioHook';
import { CountDown } from '~/tykit/countdown/CountDown';
import { CountDownText } from '~/tykit/countdown/CountDownText';
import { FormInput } from '~/tykit/form/FormInput';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { NumInput } from '~/tykit/form/NumInput';
import { FieldKey, SearchEntry, SearchField } from '~/tykit/form/SearchField';
import { TYLoadingMask } from '~/tykit/page/LoadingMask';
import { SelectionBar, SelectionButton } from '~/tykit/page/SelectionBar';
import { Text } from '~/tykit/Text';
import type { Sample } from './sample';

const TOMORROW = Date.now() + 100_000_000;
const LONG = '浙江省杭州市西湖区文三路九十号东部软件园科技大厦十二层一二〇三室';
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 } as const;
const wait = () => pause(1_500);

function Ticked(props: ComponentProps<typeof Check>) {
  const [checked, setChecked] = useState(props.checked);
  return <Check {...props} checked={checked} onCheck={setChecked} />;
}

const payWays = [
  { id: '0', name: '在线支付' },
  { id: '1', name: '线下 支付' },
];
const reasons = [
  { id: 0, name: '不想要了' },
  { id: 1, name: LONG },
];

function Chosen({ returnReason }: { returnReason?: boolean }) {
  const [checked, setChecked] = useState<string | number>(0);
  return returnReason ? (
    <RadioBox returnReason data={reasons} checked={checked} onCheck={setChecked} />
  ) : (
    <RadioBox isSelectPay data={payWays} checked={checked} onCheck={setChecked} />
  );
}

function ChosenReason() {
  const [checked, setChecked] = useState<string | number>(1);
  const options = fromJS(reasons) as unknown as List<MapOf<{ id: string | number; name: string }>>;
  return <RadioHook data={options} checked={checked} onCheck={setChecked} />;
}

const showCoupons = () =>
  msg.emit('registerCouponVisible', {
    visible: true,
    title: '欢迎加入福利商城',
    desc: '新人专享，限时有效',
    couponList: [
      { couponId: '1', couponName: '全场通用券', denomination: 20, fullBuyType: 0, rangeDayType: 1, effectiveDays: 7 },
      {
        couponId: '2',
        couponName: '茶饮冲调品类专享满减优惠券（部分商品除外）',
        denomination: 1_000,
        fullBuyType: 1,
        fullBuyPrice: 9_999,
        startTime: '2027-01-01 00:00:00',
        endTime: '2027-03-31 23:59:59',
        totalCount: 3,
      },
    ],
    isShowButton: true,
    isStoreModel: false,
    isMainModel: false,
  });

const messages = {
  提示: () => tip('已加入购物车'),
  成功: () => tip('收货地址保存成功', 'success'),
  长提示: () => tip(LONG, 'warning'),
  日期: () => msg.emit('datePicker:show', { maxDate: new Date(), confirm: (date) => tip(formatDay(date)) }),
  新版本: () =>
    msg.emit('upgrade-modal:visible', {
      upgradeInfo: { latestVersion: '9.0.0' },
      modalVisible: true,
      upgradeDesc: '一、首页更快<br/>二、修复已知问题',
    }),
  新人优惠券: showCoupons,
};

/** The kit's controls for forms and quantities. */
export const controls: Sample[] = [
  {
    title: '提交按钮',
    view: (
      <>
        <View style={row}>
          <Submit onClick={wait} />
          <Submit isLinear text="去结算(3)" onClick={wait} />
          <Submit disabled text="提交" />
          <Submit disabled isLinear text="提交" />
          <Submit disabled isLinear colors={['#CCCCCC', '#BBBBBB']} text="已抢光" />
          <Submit text={LONG} />
        </View>
        <LongButton text="提交" onClick={wait} />
        <LongButton text="提交" disabled />
        <LongSimpleButton text="取消" />
        <View style={[row, { marginTop: 12 }]}>
          <SendButton onClick={wait} clickValid={() => true} />
          <SendButton disabled />
          <SendButton btnStyle={{ borderWidth: 0 }} btnTextStyle={{ color: theme.getThemeColor() }} />
          <AddCart disableAdd={false} />
        </View>
      </>
    ),
  },
  {
    title: '数量',
    view: (
      <View style={[row, { gap: 24 }]}>
        <NumInput value={1} max={3} />
        <NumInput handleValue={(event) => handleValue(event, 5)} />
        <NumInput value={99_999} />
        <NumInput value={2} disableAdd disableSubtraction disableNumberInput />
        <NumInput value={9} max={3} error="可退数量3" />
      </View>
    ),
  },
  {
    title: '搜索',
    view: (
      <View style={{ height: 72, gap: 8 }}>
        <SearchEntry placeholder="搜索商品" onPress={noop}>
          <FieldKey label="拍照搜索" icon="camera" onPress={noop} />
        </SearchEntry>
        <SearchField placeholder="搜索品牌" value="云栖" onChangeText={noop} onSearch={noop} />
      </View>
    ),
  },
  {
    title: '表单',
    view: (
      <View style={{ marginHorizontal: -12 }}>
        <FormInput label="收货人" required placeholder="请输入收货人姓名" />
        <FormInput label="手机号" type="tel" maxLength={11} defaultValue="13812345678" />
        <FormInput label="详细地址" required requiredPosition="left" multiline defaultValue={LONG} />
        <FormInput label="账号" disabled defaultValue={LONG} />
        <FormSelect label="所在地区" required placeholder="请选择" />
        <FormSelect label="所在地区" selected={{ value: LONG }} />
        <FormSelect request label="发货时间" placeholder="请选择发货时间" />
        <FormItem labelName="发票抬头" placeholder={LONG} numberOfLines={2} />
        <FormItem labelName="发票金额" placeholder={<Text style={{ color: theme.getThemeColor() }}>¥0.00</Text>} />
        <FormItem labelName="备注" />
      </View>
    ),
  },
  {
    title: '勾选',
    view: (
      <>
        <View style={[row, { gap: 24 }]}>
          <Ticked checked />
          <Ticked />
          <Ticked checked disable />
          <Ticked disable />
          <Ticked gifts />
        </View>
        <Chosen />
        <Chosen returnReason />
        <ChosenReason />
      </>
    ),
  },
  {
    title: '倒计时',
    view: (
      <View style={{ gap: 8 }}>
        <View style={row}>
          <Text>还剩</Text>
          <CountDown until={TOMORROW} showTimeDays styleFlag />
          <Text>过期</Text>
        </View>
        <View style={{ flexDirection: 'row' }}>
          <CountDown until={TOMORROW} showTimeDays prelistFlag />
          <Text style={{ fontSize: 12 }}>后开抢</Text>
        </View>
        <CountDown />
        <CountDownText until={TOMORROW} showTimeDays timeStyle={{ color: theme.getThemeColor() }} />
      </View>
    ),
  },
  {
    title: '批量操作',
    view: (
      <View style={{ marginHorizontal: -12 }}>
        <SelectionBar checked onCheck={() => undefined}>
          <SelectionButton text="移入收藏" isOn onPress={wait} />
          <SelectionButton text="删除" isOn={false} onPress={wait} />
        </SelectionBar>
      </View>
    ),
  },
  {
    title: '提示与弹窗',
    view: (
      <View style={row}>
        {Object.entries(messages).map(([name, show]) => (
          <KitButton key={name} type="greyLine" size="large" onPress={show}>
            {name}
          </KitButton>
        ))}
      </View>
    ),
  },
  {
    title: '加载',
    view: (
      <View style={{ height: 80, overflow: 'hidden' }}>
        <TYLoadingMask isTYLoading />
      </View>
    ),
  },
];
