import { useState } from 'react';
import { View } from 'react-native';
import type { GoodsInfoVO } from '~/api/records/goods';
import { AreaPicker } from '~/tykit/biz/region/AreaPicker';
import { FormSelect } from '~/tykit/form/FormSelect';
import { ImgPreview } from '~/tykit/image/ImgPreview';
import { TYImage } from '~/tykit/image/TYImage';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Upload } from '~/tykit/upload/Upload';
import type { Sample } from './sample';

const [TEA, GUITAR, GONE] = ['/pictures/1f375.webp', '/pictures/1f3b8.webp', '/pictures/nothing.webp'];
const LONG = '高山云雾绿茶特级明前手采二百五十克礼盒装（含手提袋与贺卡）送礼自饮两相宜';
const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;

const goods = (from: number) =>
  Array.from({ length: 5 }, (_, at) => ({
    goodsInfoId: `${from + at}`,
    goodsInfoName: at % 2 ? LONG : '云南小粒咖啡',
    goodsInfoImg: [TEA, GUITAR, GONE][at % 3],
  }));

const Row = ({ goodsInfoName, goodsInfoImg, marketPrice }: Partial<GoodsInfoVO>) => (
  <View
    style={{ flexDirection: 'row', gap: 12, padding: 12, marginBottom: 8, borderRadius: 8, backgroundColor: look.card }}
  >
    <TYImage src={goodsInfoImg} resizeMode="contain" style={{ width: 64, height: 64 }} />
    <View style={{ flex: 1, gap: 4 }}>
      <Text numberOfLines={2}>{goodsInfoName}</Text>
      {marketPrice != null && <Text style={{ color: look.soft }}>{`¥${marketPrice}`}</Text>}
    </View>
  </View>
);

const Tile = ({ goodsInfoName, goodsInfoImg }: Partial<GoodsInfoVO>) => (
  <View style={{ flex: 1, margin: 4, borderRadius: 8, overflow: 'hidden', backgroundColor: look.card }}>
    <TYImage src={goodsInfoImg} resizeMode="contain" style={{ height: 100 }} />
    <Text style={{ padding: 8 }}>{goodsInfoName}</Text>
  </View>
);

function Preview() {
  const [isOpen, setOpen] = useState(false);
  const toggle = () => setOpen(!isOpen);
  return (
    <>
      <Tap label="附件预览" onPress={toggle} style={{ height: 40, justifyContent: 'center' }}>
        <Text>查看三张附件</Text>
      </Tap>
      <Modal transparent visible={isOpen} onRequestClose={toggle}>
        <ImgPreview data={[TEA, GUITAR, GONE]} changeAnnexMask={toggle} />
      </Modal>
    </>
  );
}

function Uploads() {
  const [pictures, setPictures] = useState<string[]>([]);
  const add = (address: string) => address && setPictures([...pictures, address]);
  return (
    <View style={[row, { alignItems: 'center' }]}>
      {pictures.map((address) => (
        <TYImage
          key={address}
          src={address}
          zoom
          resizeMode="cover"
          style={{ width: 50, height: 50, borderRadius: 8 }}
        />
      ))}
      <Upload onChange={add} />
      <Upload customStyle onChange={add} />
    </View>
  );
}

function Region() {
  const [value, setValue] = useState<string[]>(['330000', '330100', '330106']);
  return (
    <AreaPicker value={value} onChange={setValue}>
      <FormSelect label="所在地区" placeholder="请选择" />
    </AreaPicker>
  );
}

/** Lists, pictures, uploads and regions in their states. */
export const lists: Sample[] = [
  {
    title: '分页列表：滚动加载、回到顶部',
    view: (
      <View style={{ height: 420 }}>
        <TyListView
          url="/goods/unLogin/skuList"
          keyProps="goodsInfoId"
          showBackToTop
          renderRow={(item: GoodsInfoVO) => <Row {...item} />}
        />
      </View>
    ),
  },
  {
    title: '列表没有内容',
    view: (
      <View style={{ height: 320 }}>
        <TyListView
          url="/goods/unLogin/skuList"
          params={{ keywords: '没有这样的商品' }}
          renderRow={() => null}
          renderEmpty={() => <TYEmpty marginTop={560} isToGoodsList />}
        />
      </View>
    ),
  },
  { title: '列表没有加载成功', view: <LoadFailed answer={undefined} onRetry={() => undefined} /> },
  {
    title: '两列、错落两列、横向',
    view: (
      <View style={{ gap: 12 }}>
        <View style={{ height: 300 }}>
          <TyListView
            dataSource={goods(0)}
            keyProps="goodsInfoId"
            numColumns={2}
            renderRow={(item: Partial<GoodsInfoVO>) => <Tile {...item} />}
          />
        </View>
        <View style={{ height: 300 }}>
          <TyListView
            dataSource={goods(10)}
            keyProps="goodsInfoId"
            isMasonry
            numColumns={2}
            renderRow={(item: Partial<GoodsInfoVO>) => <Tile {...item} />}
          />
        </View>
        <TyListView
          dataSource={goods(20)}
          keyProps="goodsInfoId"
          horizontal
          style={{ height: 80 }}
          renderRow={({ goodsInfoImg }: Partial<GoodsInfoVO>) => (
            <TYImage src={goodsInfoImg} resizeMode="contain" style={{ width: 120, height: 80 }} />
          )}
        />
      </View>
    ),
  },
  {
    title: '图片：轻触放大、缺图、无地址',
    view: (
      <View style={row}>
        <TYImage src={TEA} zoom resizeMode="contain" style={{ width: 96, height: 96 }} />
        <TYImage src={GONE} style={{ width: 96, height: 96 }} />
        <TYImage src="" style={{ width: 96, height: 96, borderRadius: 48 }} />
        <TYImage src={GONE} style={{ width: '100%', height: 80 }} />
      </View>
    ),
  },
  { title: '图片预览', view: <Preview /> },
  { title: '上传图片', view: <Uploads /> },
  { title: '选择地区', view: <Region /> },
];
