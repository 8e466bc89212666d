import { useState } from 'react';
import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { isOpen } from '~/tykit/biz/wishes/states';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { KitButton } from '~/tykit/buttons/KitButton';
import { ImgPreview } from '~/tykit/image/ImgPreview';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { WishDetailInfo } from './components/WishDetailInfo';

const back = () => msg.emit('router: back');

/** One wish with its state and the buyer's description. */
export default function WishDetail({ route }: ScreenProps<'WishDetail'>) {
  const { wishIdNo: id = '' } = route.params;
  const [picture, setPicture] = useState<string>();
  const edit = () => msg.emit('router: goToNext', { routeName: 'WishAdd', wishIdNo: id });
  return (
    <LoadedPage title="心愿单详情" load={() => ask('GET /wishlist/:id', { id })}>
      {({ wishListVO: wish, goodsInfoVO }) =>
        wish ? (
          <>
            <ScrollView contentContainerStyle={{ padding: look.edge, gap: look.gap }}>
              <WishDetailInfo wish={wish} goods={goodsInfoVO} openPicture={setPicture} />
            </ScrollView>
            <BottomBar>
              {isOpen(wish) ? (
                <ButtonPair other={{ text: '返回', onPress: back }} main={{ text: '编辑', onPress: edit }} />
              ) : (
                <KitButton size="long" type="primaryLine" onPress={back}>
                  返回
                </KitButton>
              )}
            </BottomBar>
            {picture && <ImgPreview data={[picture]} changeAnnexMask={() => setPicture(undefined)} />}
          </>
        ) : (
          <TYEmpty emptyImg="star" desc="心愿单不存在" />
        )
      }
    </LoadedPage>
  );
}
