import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { formatDay } from '~/core/util/date';
import { TYImage } from '~/tykit/image/TYImage';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { StarRating } from '~/tykit/stars/RatingStars';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import type { Loaded } from '../load';
import { GoodsRow, reviewCards } from './cards';

/** A written review with the store's reply. */
export function EvaluateView({ base, review, pictures }: Loaded) {
  /** Index of the picture that is shown full screen. */
  const [shown, show] = useState<number>();
  const { evaluateScore, evaluateContent, evaluateTime, evaluateAnswer, evaluateAnswerTime } = review;
  const { storeVO = { storeName: '', storeLogo: '' } } = base;
  return (
    <View style={{ flex: 1 }}>
      <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
        <View style={reviewCards.card}>
          <GoodsRow goods={base.tradeVO} />
          <View style={reviewCards.line}>
            <Text style={{ fontSize: 12 }}>商品评分</Text>
            <StarRating rating={Number(evaluateScore ?? 0)} starSize={14} />
            <Text style={[reviewCards.soft, { marginLeft: 'auto' }]}>{evaluateTime && formatDay(evaluateTime)}</Text>
          </View>
          <Text style={{ lineHeight: 20 }}>{evaluateContent}</Text>
        </View>
        {pictures.map(({ artworkUrl, width, height }, at) => (
          <Tap
            key={at}
            label={`查看图片${at + 1}`}
            onPress={() => show(at)}
            style={{ marginHorizontal: look.edge, marginTop: look.gap }}
          >
            <TYImage src={artworkUrl} resizeMode="cover" style={{ width, height, borderRadius: look.radius }} />
          </Tap>
        ))}
        {Boolean(evaluateAnswer) && (
          <View style={reviewCards.card}>
            <Text style={{ fontWeight: '500' }}>商家回复</Text>
            <View style={reviewCards.line}>
              {storeVO.storeLogo ? (
                <TYImage src={storeVO.storeLogo} resizeMode="cover" style={reviewCards.store} />
              ) : (
                <Picture of="shop" size={32} />
              )}
              <Text numberOfLines={1} style={{ flexShrink: 1 }}>
                {storeVO.storeName}
              </Text>
              <KitLabel name="商家" />
              <Text style={[reviewCards.soft, { marginLeft: 'auto' }]}>
                {evaluateAnswerTime && formatDay(evaluateAnswerTime)}
              </Text>
            </View>
            <Text style={{ lineHeight: 20 }}>{evaluateAnswer}</Text>
          </View>
        )}
      </ScrollView>
      {shown !== undefined && (
        <ImagesViewer
          images={pictures.map(({ artworkUrl = '' }) => artworkUrl)}
          current={shown}
          onCancel={() => show(undefined)}
        />
      )}
    </View>
  );
}
