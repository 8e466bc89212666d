import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GoodsEvaluateVO } from '~/api/records/evaluations';
import { imageAddress } from '~/core/imageAddress';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { safeNameAndMobile } from '~/core/util/text';
import { Const } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { Image } from '~/tykit/image/Image';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { StarRating } from '~/tykit/stars/RatingStars';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface ReviewItemProps {
  review: GoodsEvaluateVO;
  /** The mall's logo and name for enterprise customers; absent if it has none. */
  enterprise?: { iepLogo: string; iepCustomerName: string };
  isUnfolded: boolean;
  onUnfold: () => void;
  onPicture: (at: number) => void;
  onLike: () => void;
}

const LINE = 16;
/** Longer texts are folded. */
const MOST_LINES = 5;

/** A buyer's review of goods. */
export function ReviewItem({ review, enterprise, isUnfolded, onUnfold, onPicture, onLike }: ReviewItemProps) {
  const [lines, setLines] = useState(0);
  const { evaluateContent, evaluateImageList = [], specDetails, goodNum = 0, isPraise, evaluateAnswer } = review;
  const isLong = lines > MOST_LINES;
  const open = () =>
    msg.emit('router: goToNext', {
      routeName: 'EvaluateSubmit',
      queryType: 2,
      goodInfo: { skuId: review.goodsInfoId ?? '', storeId: review.storeId ?? '', tid: review.orderNo ?? '' },
    });
  const accent = isPraise ? theme.getThemeColor() : look.soft;
  return (
    <View style={styles.item}>
      <Tap label="查看评价" onPress={open} style={{ gap: 8 }}>
        <Author review={review} enterprise={enterprise} />
        <View>
          {/* An invisible copy of the whole text, to measure how many lines it takes. */}
          <Text
            aria-hidden
            onLayout={({ nativeEvent }) => setLines(Math.round(nativeEvent.layout.height / LINE))}
            style={[styles.text, styles.measure]}
          >
            {evaluateContent}
          </Text>
          <Text numberOfLines={isLong && !isUnfolded ? MOST_LINES : undefined} style={styles.text}>
            {evaluateContent}
          </Text>
        </View>
      </Tap>
      {isLong && (
        <Tap label={isUnfolded ? '收起' : '展开'} reach={8} onPress={onUnfold} style={{ alignSelf: 'flex-start' }}>
          <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{isUnfolded ? '收起' : '展开'}</Text>
        </Tap>
      )}
      {evaluateImageList.length > 0 && (
        <View style={styles.pictures}>
          {evaluateImageList.map(({ imageId, artworkUrl }, at) => (
            <Tap key={imageId ?? at} label={`查看图片${at + 1}`} onPress={() => onPicture(at)} style={{ width: '31%' }}>
              <TYImage src={artworkUrl} resizeMode="cover" share="31%" style={styles.picture} />
            </Tap>
          ))}
        </View>
      )}
      <View style={styles.bottom}>
        <Text numberOfLines={1} style={styles.note}>
          {specDetails}
        </Text>
        <Tap label="点赞" reach={10} selected={Boolean(isPraise)} onPress={onLike} style={styles.like}>
          <Text style={{ fontSize: 12, color: accent }}>{goodNum}</Text>
          <Icon name="thumb" size={16} color={accent} filled={Boolean(isPraise)} />
        </Tap>
      </View>
      {evaluateAnswer ? <Text style={styles.answer}>{`掌柜回复：${evaluateAnswer}`}</Text> : null}
    </View>
  );
}

function Author({ review, enterprise }: Pick<ReviewItemProps, 'review' | 'enterprise'>) {
  const { isAnonymous, headimgurl, customerName, customerLabelList, evaluateScore, evaluateTime = '' } = review;
  const isNamed = isAnonymous === 0;
  const isEnterprise = enterprise && customerLabelList?.includes(Const.customerLabel.IEPCustomer);
  return (
    <View style={styles.author}>
      {isNamed && headimgurl ? (
        <TYImage src={headimgurl} resizeMode="cover" style={styles.face} />
      ) : (
        <View style={[styles.face, styles.nobody]}>
          <Icon name="user" size={20} color={look.soft} />
        </View>
      )}
      <View style={{ flex: 1, gap: 4 }}>
        <View style={styles.name}>
          <Text numberOfLines={1}>{isNamed ? safeNameAndMobile(customerName) : '匿名'}</Text>
          {isEnterprise && (
            <View style={styles.label}>
              {enterprise.iepLogo ? <Image source={imageAddress(enterprise.iepLogo)} style={styles.logo} /> : null}
              <Text style={styles.labelText}>{enterprise.iepCustomerName}</Text>
            </View>
          )}
        </View>
        <View style={styles.name}>
          <StarRating rating={evaluateScore} />
          <Text style={{ fontSize: 10, color: look.soft }}>{formatDay(evaluateTime)}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  item: { paddingVertical: 12, gap: 8 },
  author: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  face: { width: 36, height: 36, borderRadius: 18, overflow: 'hidden' },
  nobody: { backgroundColor: look.muted, alignItems: 'center', justifyContent: 'center' },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: {
    height: 16,
    paddingHorizontal: 6,
    borderRadius: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    backgroundColor: '#000000',
  },
  labelText: { fontSize: 10, lineHeight: 14, color: '#F5D48F' },
  logo: { width: 10, height: 10 },
  text: { fontSize: 12, lineHeight: LINE },
  measure: { position: 'absolute', left: 0, right: 0, opacity: 0 },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: 7.5 },
  picture: { width: '100%', aspectRatio: 1, borderRadius: 6, backgroundColor: look.ground },
  bottom: { flexDirection: 'row', alignItems: 'center' },
  note: { flex: 1, fontSize: 10, color: look.soft },
  like: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  answer: {
    padding: 8,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: look.soft,
    backgroundColor: look.ground,
  },
});
