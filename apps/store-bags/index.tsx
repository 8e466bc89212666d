import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ListedSku } from '~/api/records/discovery';
import type { StoreBagsResponse } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import { device } from '~/platform/device';
import { only } from '~/tykit/biz/goods/columns';
import { isShort } from '~/tykit/biz/goods/facts';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Picture } from '~/tykit/Picture';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const BY_PURCHASE = 0;

/** The gift packs that make their buyers distributors. */
export default function StoreBags() {
  return (
    <LoadedPage title="开店礼包" load={() => ask('POST /distribute/storeBags')}>
      {({ applyFlag, applyType, ...packs }) => (
        <Packs {...(applyFlag === 1 && applyType === BY_PURCHASE ? packs : undefined)} />
      )}
    </LoadedPage>
  );
}

const COLUMNS = only('price', 'spec', 'self_label');

/** The pack without activities: its price is the same for all buyers. */
const atUsualPrice = ({ priceType, linePrice, buyPoint, ...goods }: ListedSku): ListedSku => ({
  ...goods,
  marketingPluginLabels: [],
});

function Packs({ recruitImg, recruitBuyDesc, goodsInfos = [] }: StoreBagsResponse) {
  const [isRuleOpen, setRuleOpen] = useState(false);
  return (
    <>
      <ScrollView contentContainerStyle={{ paddingBottom: 16 + device.insets.bottom }}>
        <View style={styles.banner}>
          {recruitImg ? <TYImage src={recruitImg} resizeMode="cover" style={StyleSheet.absoluteFill} /> : null}
          <Tap label="详细说明" reach={10} onPress={() => setRuleOpen(true)} style={styles.rule}>
            <Text style={{ fontSize: 12, color: '#FFFFFF' }}>详细说明</Text>
          </Tap>
        </View>
        <View style={styles.heading}>
          <Picture of="gift" size={18} />
          <Text style={{ fontSize: 16, fontWeight: '500' }}>超值开店礼包</Text>
        </View>
        {goodsInfos.length ? (
          <View style={styles.goods}>
            {goodsInfos.map((goods) => (
              <GoodsItem
                key={goods.goodsInfoId}
                goods={atUsualPrice(goods)}
                form="card"
                displayField={COLUMNS}
                onPress={({ goodsInfoId: skuId }) =>
                  isShort(goods) || msg.emit('router: goToNext', { routeName: 'StoreBagsGoodsDetail', skuId })
                }
              />
            ))}
          </View>
        ) : (
          <TYEmpty emptyImg="gift" desc="暂时没有开店礼包" marginTop={400} />
        )}
      </ScrollView>
      <RuleExplanationModal
        visible={isRuleOpen}
        title="规则说明"
        rule={recruitBuyDesc}
        onClose={() => setRuleOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  banner: {
    // The shape of the mall's pictures.
    aspectRatio: 355 / 120,
    margin: look.edge,
    marginBottom: 0,
    borderRadius: look.radius,
    overflow: 'hidden',
    backgroundColor: look.pale,
  },
  rule: {
    position: 'absolute',
    top: 11,
    right: 11,
    height: 24,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: '#FFFFFF',
    justifyContent: 'center',
  },
  heading: {
    marginVertical: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  goods: {
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 12,
  },
});
