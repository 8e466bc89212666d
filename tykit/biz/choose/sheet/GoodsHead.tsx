import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSameId } from '~/core/util/sameId';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { SpecChooseModel } from '../retail/model';

interface GoodsHeadProps {
  picture?: string;
  name?: string;
  choice: SpecChooseModel;
  /** The price, and further lines. */
  children: ReactNode;
}

/** The choice so far as text, or the specs that are still to be chosen. */
function inWords({ goodsSpecs }: SpecChooseModel): string {
  const open = goodsSpecs.filter(({ defaultVal }) => defaultVal === null);
  if (open.length) return `请选择 ${open.map(({ specName }) => specName).join(' ')}`;
  const chosen = goodsSpecs.flatMap(({ defaultVal, specDetails }) =>
    specDetails.filter(({ specDetailId }) => isSameId(specDetailId, defaultVal)),
  );
  return chosen.length ? `已选 ${chosen.map(({ detailName }) => detailName).join('，')}` : '';
}

/** The goods that the buyer chooses from, beside the sheet's close button. */
export function GoodsHead({ picture, name, choice, children }: GoodsHeadProps) {
  const words = inWords(choice);
  return (
    <View style={styles.row}>
      <TYImage zoom src={picture} style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {children}
        {words !== '' && (
          <Text numberOfLines={2} style={{ fontSize: 12 }}>
            {words}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  picture: { width: 96, height: 96, borderRadius: look.radius, backgroundColor: look.ground },
  words: { flex: 1, gap: 4 },
  name: { marginRight: 32, lineHeight: 20 },
});
