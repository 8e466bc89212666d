import { useWindowDimensions, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { type LinkRecord, link } from '~/tykit/biz/adverts/link';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Pager } from '~/uilib/components/pager';
import type { UserCenterStore } from '../store';

const HEIGHT = 100;

/** The operator's adverts as a carousel. */
export const UserCenterAdverts = Relax<UserCenterStore>()(['advertisements'], ({ relaxProps: { advertisements } }) => {
  const width = useWindowDimensions().width - 2 * look.edge;
  const adverts = advertisements.filter(({ img }) => img);
  if (!adverts.length) return null;
  return (
    <View style={{ height: HEIGHT, borderRadius: look.radius, overflow: 'hidden' }}>
      <Pager
        items={adverts}
        width={width}
        loops
        stay={3_000}
        renderPage={({ img, link: target }) => (
          <Tap label="查看活动" onPress={() => void link(target as LinkRecord)}>
            <TYImage src={img} style={{ width, height: HEIGHT }} />
          </Tap>
        )}
      />
    </View>
  );
});
