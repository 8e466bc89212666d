import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { LabelCheckbox } from '~/tykit/check/LabelCheckbox';
import { FormScroll } from '~/tykit/form/FormScroll';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { StarRateInput } from '~/tykit/stars/StarRateInput';
import { Text, TextInput } from '~/tykit/Text';
import { PictureStrip } from '~/tykit/upload/PictureStrip';
import { Upload } from '~/tykit/upload/Upload';
import { awaitsMarks, marks } from '../rules';
import type { EvaluateSubmitStore } from '../store';
import { cards, GoodsRow } from './cards';

const MOST = 9;

/** What the buyer says about the goods and their store, as far as each still waits for it. */
export const EvaluateForm = Relax<EvaluateSubmitStore>()(
  ['queryType', 'baseInfo'],
  ({ relaxProps: { queryType, baseInfo } }) => (
    <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
      {queryType === 0 && <GoodsCard />}
      {(queryType === 1 || awaitsMarks(baseInfo)) && <StoreCard />}
    </FormScroll>
  ),
);

const GoodsCard = Relax<EvaluateSubmitStore>()(
  [
    'baseInfo',
    'change',
    'countUpload',
    '_uploadImage',
    '_removeImage',
    '_isAnonymous',
    { draft: 'evaluateAddRequest' },
  ],
  ({ relaxProps: { baseInfo, draft, change, countUpload, _uploadImage, _removeImage, _isAnonymous } }) => {
    const { evaluateScore, evaluateContent = '', isAnonymous } = draft.goodsEvaluateAddRequest;
    const pictures = draft.goodsEvaluateImageAddRequest.map(({ artworkUrl = '' }) => artworkUrl);
    const uploaded = (address: string) => {
      countUpload(-1);
      _uploadImage(address);
    };
    return (
      <View style={cards.card}>
        <GoodsRow goods={baseInfo.tradeVO} />
        <Score
          label="商品评分"
          score={evaluateScore}
          onChange={(stars) => change('goodsEvaluateAddRequest', { evaluateScore: stars })}
        />
        <TextInput
          accessibilityLabel="评价内容"
          multiline
          maxLength={500}
          placeholder="说说商品的优点和不足，给其他同事参考"
          placeholderTextColor={look.soft}
          value={evaluateContent}
          onChangeText={(text) => change('goodsEvaluateAddRequest', { evaluateContent: text })}
          style={styles.input}
        />
        <View style={{ marginHorizontal: -look.edge, marginBottom: -look.edge }}>
          <PictureStrip label="晒图" pictures={pictures} onRemove={_removeImage}>
            {pictures.length < MOST && (
              <Upload beforeUpload={() => countUpload(1)} onChange={uploaded} labelStyle={styles.upload} />
            )}
          </PictureStrip>
        </View>
        <View style={{ marginLeft: -look.edge, marginVertical: -look.gap }}>
          <LabelCheckbox isCancelSelfChecked label="匿名评价" checked={isAnonymous === 1} onClick={_isAnonymous} />
        </View>
      </View>
    );
  },
);

const StoreCard = Relax<EvaluateSubmitStore>()(
  ['baseInfo', 'change', { draft: 'evaluateAddRequest' }],
  ({ relaxProps: { baseInfo, draft, change } }) => (
    <View style={cards.card}>
      <View style={cards.line}>
        <TYImage src={baseInfo.storeVO?.storeLogo} resizeMode="cover" style={cards.store} />
        <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
          {baseInfo.storeVO?.storeName}
        </Text>
      </View>
      {marks.map(([mark, label]) => (
        <Score
          key={mark}
          label={label}
          score={draft.storeEvaluateAddRequestList[mark]}
          onChange={(stars) => change('storeEvaluateAddRequestList', { [mark]: stars })}
        />
      ))}
    </View>
  ),
);

interface ScoreProps {
  label: string;
  score?: number | null;
  onChange: (stars: number) => void;
}

const Score = ({ label, score, onChange }: ScoreProps) => (
  <View style={cards.line}>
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
