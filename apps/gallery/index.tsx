import { ScrollView, View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { look } from '~/tykit/look';
import { ErrorBoundary } from '~/tykit/page/ErrorBoundary';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';
import { chooser } from './chooser';
import { controls } from './controls';
import { goods } from './goods';
import { library } from './library';
import { lists } from './lists';
import { media } from './media';
import type { Sample } from './sample';
import { wholesale } from './wholesale';

const areas: Record<string, Sample[]> = { controls, library, lists, media, goods, chooser, wholesale };

/** Shows every component of the kit in its states, or those of one area. Only development builds have this screen. */
export default function Gallery({ route }: ScreenProps<'Gallery'>) {
  const { area, at } = route.params;
  const samples = area ? (areas[area] ?? []) : Object.values(areas).flat();
  const shown = at === undefined ? samples : samples.filter(({ title }) => title.includes(at));
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="组件" />
      <ScrollView contentContainerStyle={{ padding: look.edge, gap: look.gap }}>
        {shown.map(({ title, view }) => (
          <View key={title} style={{ padding: 12, gap: 8, borderRadius: look.radius, backgroundColor: look.card }}>
            <Text style={{ fontSize: 12, color: look.soft }}>{title}</Text>
            <ErrorBoundary>{view}</ErrorBoundary>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}
