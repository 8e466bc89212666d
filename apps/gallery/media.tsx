import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { config } from '~/core/config';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { PopupModal } from '~/tykit/biz/adverts/PopupModal';
import { MiniPurchase } from '~/tykit/biz/cart/MiniPurchase';
import { ShareGoods } from '~/tykit/biz/goods/ShareGoods';
import { VexoWebview } from '~/tykit/biz/pages/VexoWebview';
import { GoodsPoster } from '~/tykit/biz/share/GoodsPoster';
import { PosterSheet } from '~/tykit/biz/share/PosterSheet';
import { StoreForbid } from '~/tykit/biz/stores/StoreForbid';
import { KitButton } from '~/tykit/buttons/KitButton';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Carousel } from '~/tykit/slider/Carousel';
import { ImageSlider } from '~/tykit/slider/ImageSlider';
import { SliderVideoPlayer } from '~/tykit/video/SliderVideoPlayer';
import { TYVideo } from '~/tykit/video/TYVideo';
import { ZoomImage } from '~/tykit/zoom/ZoomImage';
import type { Sample } from './sample';

const TEA = '/pictures/1f375.webp';
const GUITAR = '/pictures/1f3b8.webp';
const MISSING = '/pictures/nothing.webp';
const FILM = '/videos/guitar.mp4';
const LONG = '高山云雾绿茶特级明前手采二百五十克礼盒装（含手提袋与贺卡）';

const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;

/** Stands in for the screen below samples that cover it. */
const Stage = ({ height, children }: { height: number; children?: ReactNode }) => (
  <View style={{ height, marginHorizontal: -24, overflow: 'hidden', backgroundColor: look.ground }}>{children}</View>
);

const Opener = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <KitButton type="greyLine" size="large" onPress={onPress}>
    {name}
  </KitButton>
);

function Advert({ name, imgUrl }: { name: string; imgUrl: string }) {
  const [isShown, setShown] = useState(false);
  return (
    <>
      <Opener name={name} onPress={() => setShown(true)} />
      <PopupModal
        isModalFlag={isShown}
        imgUrl={imgUrl}
        link={async () => undefined}
        handleClose={() => setShown(false)}
      />
    </>
  );
}

function Rule() {
  const [isShown, setShown] = useState(false);
  return (
    <>
      <Opener name="活动规则" onPress={() => setShown(true)} />
      <Modal transparent visible={isShown}>
        <RuleExplanationModal visible title="活动规则" rule={`<p>${LONG}</p>`} onClose={() => setShown(false)} />
      </Modal>
    </>
  );
}

const tea = { goodsInfoId: 'tea', goodsInfoName: LONG, goodsInfoImg: TEA, specText: '250克 礼盒装', marketPrice: 128 };

function Sharing() {
  const [isShown, setShown] = useState(false);
  return (
    <>
      <Opener name="分享赚" onPress={() => setShown(true)} />
      <Modal transparent visible={isShown}>
        <ShareGoods hasShop addsToShop goods={tea} onClose={() => setShown(false)} />
      </Modal>
    </>
  );
}

/** Pictures, videos, web pages and share panels in their states. */
export const media: Sample[] = [
  {
    title: '服务器富文本',
    view: (
      <HtmlView
        html={`<p>${LONG}<b>${LONG}</b></p><p>${'longword'.repeat(12)}</p><ul><li>不含防腐剂</li><li>支持七天退货</li></ul><p><img src="${GUITAR}" width="1200"></p><img src="${MISSING}" alt="缺图"><a href="https://example.com/">外部链接</a>`}
      />
    ),
  },
  {
    title: '商品图集：有视频、无图、半高',
    view: (
      <View style={{ gap: 8, marginHorizontal: -24 }}>
        <ImageSlider slideImages={[TEA, MISSING, GUITAR]} videoUrl={FILM} arTryOnUrl="https://example.com/" />
        <ImageSlider type="flat" slideImages={[TEA, GUITAR]} />
        <ImageSlider type="flat" videoUrl={FILM} />
      </View>
    ),
  },
  {
    title: '轮播',
    view: (
      <View style={{ marginHorizontal: -24 }}>
        <Carousel
          items={[TEA, GUITAR, MISSING]}
          renderItem={(src) => <ZoomImage src={src} resizeMode="contain" style={{ height: 120 }} />}
        />
      </View>
    ),
  },
  {
    title: '视频：暂停、图集内、无法播放',
    view: (
      <View style={{ gap: 8 }}>
        <Stage height={240}>
          <TYVideo visible source={FILM} />
        </Stage>
        <Stage height={240}>
          <SliderVideoPlayer visible source={FILM} />
        </Stage>
        <Stage height={160}>
          <TYVideo visible disableCloseVideo source="/videos/nothing.mp4" />
        </Stage>
      </View>
    ),
  },
  {
    title: '图片：正常、缺失、无地址',
    view: (
      <View style={row}>
        {[TEA, MISSING, ''].map((src) => (
          <ZoomImage key={src} zoom src={src} style={{ width: 96, height: 96, borderRadius: look.radius }} />
        ))}
      </View>
    ),
  },
  {
    title: '空列表',
    view: (
      <View>
        <TYEmpty isToGoodsList style={{ minHeight: 300 }} />
        <TYEmpty emptyImg="cart" desc={LONG} style={{ minHeight: 240 }} />
      </View>
    ),
  },
  {
    title: '分享海报',
    view: (
      <Stage height={680}>
        <PosterSheet shareRecord={async () => ({})} onClose={noop}>
          <GoodsPoster
            goods={tea}
            sharer={{ headImg: GUITAR, name: '林小满' }}
            qrCode={`${config.IMAGE_SERVER}${TEA}`}
          />
        </PosterSheet>
      </Stage>
    ),
  },
  {
    title: '分享海报：无头像、无图、积分商品',
    view: (
      <Stage height={680}>
        <PosterSheet shareRecord={async () => ({})} onClose={noop}>
          <GoodsPoster goods={{ ...tea, goodsInfoImg: MISSING, marketPrice: 0 }} buyPoint={2_000} sharer={{}} />
        </PosterSheet>
      </Stage>
    ),
  },
  {
    title: '装修页面',
    view: (
      <Stage height={560}>
        <VexoWebview source={`${config.VEXO_HOST}/home/loader.html`} hasTip />
      </Stage>
    ),
  },
  {
    title: '悬浮购物车',
    view: (
      <Stage height={80}>
        <MiniPurchase bottom={16} />
      </Stage>
    ),
  },
  {
    title: '覆盖全屏的提示',
    view: (
      <View style={row}>
        <Advert name="广告弹窗" imgUrl={GUITAR} />
        <Advert name="广告缺图" imgUrl={MISSING} />
        <Rule />
        <Sharing />
        <Opener name="店铺关闭" onPress={() => msg.emit('store-close:visible', true)} />
        <Opener
          name="店铺禁用"
          onPress={() => msg.emit('store-forbid:visible', { visible: true, reason: '违规推广，请联系平台客服' })}
        />
        <Opener name="语音输入" onPress={() => msg.emit('voice-input:visible', true)} />
        <StoreForbid />
      </View>
    ),
  },
];
