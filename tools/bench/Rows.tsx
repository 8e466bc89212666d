import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ListedSku } from '~/api/records/discovery';
import { noop } from '~/core/noop';
import { succeeded } from '~/core/request/answer';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { TyListView } from '~/tykit/list/TyListView';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** By price, the lowest first. */
const SORTED = 3;

async function load(pageSize: number, sortFlag?: number): Promise<ListedSku[]> {
  const answer = await ask('POST /goods/unLogin/skuList', { body: { pageNum: 0, pageSize, sortFlag } });
  return succeeded(answer) ? (answer.context.goodsInfoPage?.content ?? []) : [];
}

const drawRow = (goods: ListedSku) => <GoodsItem goods={goods} form="row" onPress={noop} onAdd={noop} />;

/** Draws the same 1,000 goods in the kit's list, or one below the other in a plain one, for measuring. */
export function Rows({ list }: { list: 'recycling' | 'plain' }) {
  const [rows, setRows] = useState<ListedSku[]>([]);
  useEffect(() => void load(1_000).then(setRows), []);
  if (!rows.length) return null;
  if (list === 'recycling')
    return <TyListView dataSource={rows} keyProps="goodsInfoId" reusesRows renderRow={drawRow} />;
  return (
    <ScrollView>
      <Tap label="价格" onPress={() => void load(20, SORTED).then(setRows)} style={{ padding: 12 }}>
        <Text>价格</Text>
      </Tap>
      {rows.map((goods) => (
        <View key={goods.goodsInfoId}>{drawRow(goods)}</View>
      ))}
    </ScrollView>
  );
}
