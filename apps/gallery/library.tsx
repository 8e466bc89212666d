import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { BusinessIndustryPicker, PhysiquePicker } from '~/tykit/biz/account/enterprise';
import { IntegralFooter } from '~/tykit/biz/points/PointsTabs';
import { PaidMemberPrice } from '~/tykit/biz/price/PaidMemberPrice';
import { AddressSelect } from '~/tykit/biz/region/AddressSelect';
import { KitButton } from '~/tykit/buttons/KitButton';
import { LabelCheckbox } from '~/tykit/check/LabelCheckbox';
import { FormSelect } from '~/tykit/form/FormSelect';
import { PasswordInput } from '~/tykit/form/PasswordInput';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { KitModal } from '~/tykit/modal/KitModal';
import { Modal as FullScreen } from '~/tykit/modal/Modal';
import { PromptModal } from '~/tykit/modal/PromptModal';
import { EmptyPage } from '~/tykit/page/EmptyPage';
import { HintBar } from '~/tykit/page/HintBar';
import { ProgressBar } from '~/tykit/progress/ProgressBar';
import { ProgressRing } from '~/tykit/progress/ProgressRing';
import { GoodsGridSkeleton } from '~/tykit/skeleton/GoodsGridSkeleton';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { Rating, StarRating } from '~/tykit/stars/RatingStars';
import { StarRateInput } from '~/tykit/stars/StarRateInput';
import { Text } from '~/tykit/Text';
import { Button } from '~/uilib/components/button';
import { ImagesSlider } from '~/uilib/components/image-slider';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { Input } from '~/uilib/components/input';
import { Label } from '~/uilib/components/label';
import { Modal } from '~/uilib/components/modal';
import { Price } from '~/uilib/components/price';
import { Stepper } from '~/uilib/components/stepper';
import { Switch } from '~/uilib/components/switch';
import { Title } from '~/uilib/components/title';
import { Toast } from '~/uilib/components/toast';
import { UploadImage } from '~/uilib/components/upload-image';
import type { Sample } from './sample';

const LONG = '高山云雾绿茶特级明前手采二百五十克礼盒装（含手提袋与贺卡）';
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 } as const;

interface OpensProps {
  name: string;
  /** The sample covers its parent instead of the screen, so it is drawn in a layer as large as the screen. */
  isLayer?: boolean;
  children: (close: () => void, visible: boolean) => ReactNode;
}

/** A button that opens a sample which covers the screen. */
function Opens({ name, isLayer, children }: OpensProps) {
  const [visible, setVisible] = useState(false);
  const sample = children(() => setVisible(false), visible);
  return (
    <>
      <KitButton type="greyLine" size="large" onPress={() => setVisible(true)}>
        {name}
      </KitButton>
      {isLayer ? (
        <FullScreen transparent visible={visible}>
          {sample}
        </FullScreen>
      ) : (
        sample
      )}
    </>
  );
}

const types = ['primary', 'primaryLine', 'gold', 'light', 'grey', 'greyLine', 'white', 'whiteLine', 'lines'] as const;
const buttonSizes = ['large', 'middle', 'small', 'mini'] as const;

const buttons = [KitButton, Button].map((Drawn) => (
  <View key={Drawn.name} style={{ gap: 8, padding: 8, backgroundColor: '#CFD8DC' }}>
    {[false, true].map((disabled) => (
      <View key={String(disabled)} style={row}>
        {types.map((type) => (
          <Drawn key={type} type={type} size="middle" disabled={disabled}>
            {type}
          </Drawn>
        ))}
      </View>
    ))}
    <View style={row}>
      {buttonSizes.map((size) => (
        <Drawn key={size} size={size}>
          {size}
        </Drawn>
      ))}
    </View>
    <Drawn>{LONG + LONG}</Drawn>
  </View>
));

const labelTypes = ['default', 'red', 'gold', 'green', 'other'] as const;

function Toggle() {
  const [checked, setChecked] = useState(true);
  return <Switch label="开关" checked={checked} onChange={() => setChecked(!checked)} />;
}

function Uploads() {
  const [images, setImages] = useState(['/pictures/1f45f.webp']);
  return <UploadImage images={images} onChange={setImages} />;
}

function Count() {
  const [value, setValue] = useState(1);
  return <Stepper value={value} min={1} max={3} onChange={setValue} />;
}

/** The components of the small library and of the kit, in their states. */
export const library: Sample[] = [
  { title: '按钮', view: buttons },
  {
    title: '标签',
    view: [KitLabel, Label].map((Drawn, at) => (
      <View key={at} style={[row, { marginBottom: 8 }]}>
        {labelTypes.map((type) => (
          <Drawn key={type} type={type} name={type} />
        ))}
        <Drawn name="自定" labelStyle={{ color: '#1FA35B', backgroundColor: '#E7F6ED' }} />
      </View>
    )),
  },
  {
    title: '对话框',
    view: (
      <View style={row}>
        <Opens name="确认">
          {(close, visible) => (
            <KitModal
              visible={visible}
              title="删除收货地址"
              content="您确认要删除所选收货地址？"
              onCancel={close}
              onOk={close}
            />
          )}
        </Opens>
        <Opens name="警告">
          {(close, visible) => (
            <Modal
              type="warning"
              visible={visible}
              title="店铺已关闭"
              content={LONG}
              errorText="请联系平台客服"
              onCancel={close}
              onOk={close}
            />
          )}
        </Opens>
        <Opens name="提示">
          {(close, visible) => <KitModal type="tip" visible={visible} title="提醒" content={LONG} onOk={close} />}
        </Opens>
        <Opens name="支付密码">
          {(close, visible) => (
            <KitModal
              type="password"
              visible={visible}
              title="输入支付密码"
              errorText="密码错误，还有2次机会"
              onCancel={close}
              onOk={close}
            />
          )}
        </Opens>
        <Opens name="邮箱">
          {(close, visible) => (
            <KitModal
              type="email"
              visible={visible}
              title="新增邮箱"
              placeholder="输入邮箱账号"
              onCancel={close}
              onOk={close}
            />
          )}
        </Opens>
        <Opens name="自定内容">
          {(close, visible) => (
            <PromptModal
              visible={visible}
              title="开票说明"
              closable
              onClose={close}
              footer={[{ text: '知道了', onPress: close }]}
            >
              <Text>{LONG.repeat(12)}</Text>
            </PromptModal>
          )}
        </Opens>
      </View>
    ),
  },
  {
    title: '弹层',
    view: (
      <View style={row}>
        {(['bottom', 'left', 'right'] as const).map((side) => (
          <Opens key={side} isLayer name={side}>
            {(close, visible) => (
              <BottomPanel side={side} visible={visible} title="领券" onClose={close}>
                <Text>{LONG.repeat(30)}</Text>
              </BottomPanel>
            )}
          </Opens>
        ))}
        <Opens name="轻提示">
          {(close, visible) => <Toast icon="success" content="领取成功" isOpen={visible} onTipDisappear={close} />}
        </Opens>
        <Opens isLayer name="地区">
          {(close) => <AddressSelect title="地址选择" onCancel={close} onSelect={close} />}
        </Opens>
        <Opens isLayer name="大图">
          {(close) => <ImagesViewer images={['/pictures/1f381.webp', '/pictures/1f45f.webp']} onCancel={close} />}
        </Opens>
      </View>
    ),
  },
  {
    title: '选择',
    view: (
      <>
        <PhysiquePicker title="公司性质" value={[3]}>
          <FormSelect label="公司性质" selected={{ value: '私营' }} />
        </PhysiquePicker>
        <BusinessIndustryPicker>
          <FormSelect label="企业行业" placeholder="请选择" />
        </BusinessIndustryPicker>
      </>
    ),
  },
  {
    title: '勾选与星级',
    view: (
      <>
        <View style={row}>
          <LabelCheckbox checked label="已选" />
          <LabelCheckbox label="未选" />
          <LabelCheckbox checked disabled label="禁用" />
          <LabelCheckbox disabled label="禁用" />
          <Toggle />
          <Count />
        </View>
        <View style={[row, { gap: 24 }]}>
          <StarRateInput rating={3} />
          <StarRateInput rating={0} size="small" />
          <Rating rating={3.5} maxRating={5} />
          <StarRating rating={7} />
          <StarRating />
        </View>
      </>
    ),
  },
  {
    title: '价格',
    view: (
      <>
        <Price price={0} />
        <Price price={12.5} linePrice={19} priceSize="large" />
        <Price buyPoint={200} price={3} />
        <Price buyPoint={200} />
        <PaidMemberPrice paidMemberPrice={{ pluginPrice: 99, marketingDesc: '/pictures/1f451.webp' }} />
      </>
    ),
  },
  {
    title: '输入',
    view: (
      <>
        <Input label="姓名" placeholder="请输入姓名" />
        <Input label="数量" type="digit" size="small" defaultValue="12" disabled />
        <View style={{ marginTop: 12 }}>
          <PasswordInput value="123" maxLength={6} />
        </View>
      </>
    ),
  },
  {
    title: '标题栏',
    view: (
      <View style={{ marginHorizontal: -12, gap: 8 }}>
        <Title title={LONG} />
        <Title title="会员中心" gradual={['#FF8A4C', '#E0331F']} />
        <Title type="search" />
        <Title type="search" value={LONG} />
        <Title type="detail" isDistribution />
      </View>
    ),
  },
  {
    title: '提示与进度',
    view: (
      <>
        <HintBar text="长按商品可拖动排序" />
        {[0, 40, 100].map((percent) => (
          <ProgressBar key={percent} percent={percent} />
        ))}
        <View style={row}>
          <ProgressRing toValue="37" />
          <ProgressRing toValue={100} />
          <ProgressRing toValue="abc" />
        </View>
      </>
    ),
  },
  {
    title: '图片',
    view: (
      <View style={{ marginHorizontal: -24 }}>
        <ImagesSlider
          type="flat"
          slideImages={['/pictures/1f381.webp', '/pictures/1f45f.webp']}
          videoUrl="/missing.mp4"
        />
        <ImagesSlider type="flat" />
        <Uploads />
      </View>
    ),
  },
  {
    title: '空页面',
    view: (
      <View style={{ height: 240 }}>
        <EmptyPage />
      </View>
    ),
  },
  {
    title: '积分底栏',
    view: (
      <View>
        <IntegralFooter currTab="积分商城" />
      </View>
    ),
  },
  {
    title: '骨架屏',
    view: (
      <View style={{ height: 640, marginHorizontal: -24, overflow: 'hidden' }}>
        <View style={{ height: 300, overflow: 'hidden' }}>
          <GoodsListSkeleton />
        </View>
        <GoodsGridSkeleton />
      </View>
    ),
  },
];
