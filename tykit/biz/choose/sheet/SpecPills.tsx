import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import { theme } from '~/core/theme';
import { isSameId } from '~/core/util/sameId';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { SpecChoice } from '../retail/model';

interface SpecPillsProps {
  spec: SpecChoice;
  /** Null: the chosen value was tapped again. */
  onChoose: (value: Id | null) => void;
}

/** A spec with its values, of which one is chosen. */
export function SpecPills({ spec, onChoose }: SpecPillsProps) {
  const accent = theme.getThemeColor();
  const chosenPill = { borderColor: accent, backgroundColor: theme.getCurrentBackgroundAlpha() };
  return (
    <View style={styles.spec}>
      <Text style={styles.name}>{spec.specName}</Text>
      <View role="radiogroup" aria-label={spec.specName} style={styles.pills}>
        {spec.specDetails.map(({ specDetailId, detailName = '', disabled }) => {
          const isChosen = isSameId(specDetailId, spec.defaultVal);
          return (
            <Tap
              key={specDetailId}
              label={detailName}
              role="radio"
              checked={isChosen}
              disabled={disabled && !isChosen}
              reach={4}
              onPress={() => onChoose(isChosen ? null : specDetailId)}
              style={[styles.pill, isChosen && chosenPill]}
            >
              <Text style={[styles.value, disabled && { color: '#BCBCBC' }, isChosen && { color: accent }]}>
                {detailName}
              </Text>
            </Tap>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  spec: { gap: 12 },
  name: { fontWeight: '500' },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  pill: {
    minWidth: 52,
    minHeight: 32,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: look.muted,
    borderRadius: 16,
    backgroundColor: look.muted,
    alignItems: 'center',
    justifyContent: 'center',
  },
  value: { fontSize: 12, lineHeight: 18 },
});
