import { StyleSheet, View } from 'react-native';
import type { GoodsAndStoreResponse, OrderLineRequest } from '~/api/records/evaluations';
import { msg } from '~/core/msg';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { LabelCheckbox } from '~/tykit/check/LabelCheckbox';
import { drafts } from '~/tykit/form/drafts';
import { FormScroll } from '~/tykit/form/FormScroll';
import { useDraft } from '~/tykit/form/useDraft';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { useWayOn } from '~/tykit/page/onReturn';
import { StarRateInput } from '~/tykit/stars/StarRateInput';
import { Text, TextInput } from '~/tykit/Text';
import { PictureStrip } from '~/tykit/upload/PictureStrip';
import { Upload } from '~/tykit/upload/Upload';
import { awaitsMarks, blank, type Draft, type Kind, marks, STORE_ALONE } from '../rules';
import { submit } from '../submit';
import { GoodsRow, reviewCards } from './cards';

interface EvaluateFormProps {
  kind: Kind;
  subject: OrderLineRequest;
  base: GoodsAndStoreResponse;
}

type Change = ReturnType<typeof useDraft<Draft>>[1];

/** The review of the goods, and the store's rating while it is open. */
export function EvaluateForm({ kind, subject, base }: EvaluateFormProps) {
  const form = `review ${kind} ${subject.tid ?? ''} ${subject.skuId ?? ''}`;
  const [draft, change] = useDraft(form, blank);
  const toCentre = useWayOn(() => msg.emit('router: replace', { routeName: 'EvaluateCenter', queryType: kind }));
  const send = () =>
    submit(kind, subject, base, draft, () => {
      drafts.drop(form);
      toCentre();
    });
  return (
    <View style={{ flex: 1 }}>
      <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
        {kind !== STORE_ALONE && <GoodsCard base={base} draft={draft} change={change} />}
        {(kind === STORE_ALONE || awaitsMarks(base)) && <StoreCard base={base} draft={draft} change={change} />}
      </FormScroll>
      <SubmitBar text="提交" onClick={send} />
    </View>
  );
}

interface CardProps {
  base: GoodsAndStoreResponse;
  draft: Draft;
  change: Change;
}

const MOST = 9;

function GoodsCard({ base, draft, change }: CardProps) {
  const { evaluateScore, evaluateContent = '', isAnonymous } = draft.goodsEvaluateAddRequest;
  const pictures = draft.goodsEvaluateImageAddRequest.map(({ artworkUrl = '' }) => artworkUrl);
  const say = (part: Partial<Draft['goodsEvaluateAddRequest']>) =>
    change((now) => ({ goodsEvaluateAddRequest: { ...now.goodsEvaluateAddRequest, ...part } }));
  const changePictures = (next: (images: Draft['goodsEvaluateImageAddRequest']) => typeof images) =>
    change((now) => ({ goodsEvaluateImageAddRequest: next(now.goodsEvaluateImageAddRequest) }));
  const _uploadImage = (artworkUrl: string) => {
    if (artworkUrl) changePictures((images) => [...images, { imageName: 'imgName', artworkUrl }]);
  };
  const _removeImage = (index: number) => changePictures((images) => images.filter((_, at) => at !== index));
  const _isAnonymous = () => say({ isAnonymous: isAnonymous === 1 ? 0 : 1 });
  return (
    <View style={reviewCards.card}>
      <GoodsRow goods={base.tradeVO} />
      <Score label="商品评分" score={evaluateScore} onChange={(stars) => say({ evaluateScore: stars })} />
      <TextInput
        accessibilityLabel="评价内容"
        multiline
        maxLength={500}
        placeholder="说说商品的优点和不足，给其他同事参考"
        value={evaluateContent}
        onChangeText={(text) => say({ evaluateContent: text })}
        style={styles.input}
      />
      <View style={{ marginHorizontal: -look.edge, marginBottom: -look.edge }}>
        <PictureStrip label="晒图" pictures={pictures} onRemove={_removeImage}>
          {pictures.length < MOST && <Upload onChange={_uploadImage} labelStyle={styles.upload} />}
        </PictureStrip>
      </View>
      <View style={{ marginLeft: -look.edge, marginVertical: -look.gap }}>
        <LabelCheckbox isCancelSelfChecked label="匿名评价" checked={isAnonymous === 1} onClick={_isAnonymous} />
      </View>
    </View>
  );
}

const StoreCard = ({ base, draft, change }: CardProps) => (
  <View style={reviewCards.card}>
    <View style={reviewCards.line}>
      <TYImage src={base.storeVO?.storeLogo} resizeMode="cover" style={reviewCards.store} />
      <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
        {base.storeVO?.storeName}
      </Text>
    </View>
    {marks.map(([mark, label]) => (
      <Score
        key={mark}
        label={label}
        score={draft.storeEvaluateAddRequestList[mark]}
        onChange={(stars) =>
          change((now) => ({ storeEvaluateAddRequestList: { ...now.storeEvaluateAddRequestList, [mark]: stars } }))
        }
      />
    ))}
  </View>
);

interface ScoreProps {
  label: string;
  score?: number | null;
  onChange: (stars: number) => void;
}

const Score = ({ label, score, onChange }: ScoreProps) => (
  <View style={reviewCards.line}>
    <Text style={{ width: 90, fontSize: 12 }}>{label}</Text>
    <StarRateInput label={label} rating={score ?? 0} onNumChange={onChange} />
  </View>
);

const styles = StyleSheet.create({
  input: {
    height: 112,
    padding: 8,
    borderRadius: 4,
    backgroundColor: look.ground,
    textAlignVertical: 'top',
    lineHeight: 20,
  },
  upload: { width: 56, height: 56, borderRadius: 6 },
});
