import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { storage } from '~/core/storage/storage';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';

/** The notice about a stopped service. */
export default function Notice({ hideLeft }: Partial<ScreenProps<'Notice'>> & { hideLeft?: boolean }) {
  const [lines, setLines] = useState<string[]>([]);
  useEffect(() => {
    storage.getJson<string[] | string>('app:notice').then((notice) => setLines([notice ?? []].flat()));
  }, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="停机公告" renderLeft={hideLeft ? () => null : undefined} />
      <ScrollView contentContainerStyle={{ margin: 40, marginBottom: 0, gap: 5 }}>
        {lines.map((line, at) => (
          <Text key={at} style={{ lineHeight: 20 }}>
            {line}
          </Text>
        ))}
      </ScrollView>
    </View>
  );
}
