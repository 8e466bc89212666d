import { View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { MatterList } from '~/tykit/biz/share/matter/MatterList';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

/** Pictures and texts for sharing one goods item. */
export default function GraphicMaterial({ route }: ScreenProps<'GraphicMaterial'>) {
  const { goodsInfoId } = route.params;
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="发圈素材" />
      <MatterList url="/distribution/goods-matter/page" params={{ goodsInfoId }} nothing="暂无发圈素材" />
    </View>
  );
}
