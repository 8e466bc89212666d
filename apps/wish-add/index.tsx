import { useState } from 'react';
import { ask } from '~/api/ask';
import type { WishDetailResponse, WishListVO } from '~/api/records/help';
import { config } from '~/core/config';
import { msg, tip } from '~/core/msg';
import type { ApiResponse } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { drafts } from '~/tykit/form/drafts';
import { useDraft } from '~/tykit/form/useDraft';
import { ImgPreview } from '~/tykit/image/ImgPreview';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { WishAddForm } from './components/WishAddForm';
import { WishLinkHelpModal } from './components/WishLinkHelpModal';
import { faultOf, formOf, requestOf } from './rules';
import { change, create } from './save';

const NEW: ApiResponse<WishDetailResponse> = { code: config.SUCCESS_CODE, context: {} };

/** A wish for goods that the mall lacks: their description, and a link to a shop that sells them. */
export default function WishAdd({ route }: ScreenProps<'WishAdd'>) {
  const { wishIdNo: id } = route.params;
  const load = async () => (id ? ask('GET /wishlist/:id', { id }) : NEW);
  return (
    <LoadedPage title={id ? '编辑心愿单' : '创建心愿单'} load={load}>
      {({ wishListVO }) =>
        id && !wishListVO ? <TYEmpty emptyImg="star" desc="心愿单不存在" /> : <Editor wish={wishListVO ?? {}} id={id} />
      }
    </LoadedPage>
  );
}

function Editor({ wish, id }: { wish: Partial<WishListVO>; id?: WishListVO['id'] }) {
  const form = `wish ${id ?? ''}`;
  const [typed, changeInfo] = useDraft(form, formOf(wish));
  const [preview, setPreview] = useState<readonly string[]>([]);
  const [isHelpOpen, openHelp] = useState(false);

  const addPicture = (address: string) => {
    if (address) changeInfo(({ albums }) => ({ albums: [...albums, address] }));
  };
  const submit = async () => {
    const fault = faultOf(typed);
    if (fault) return tip(fault);
    const dropDraft = () => drafts.drop(form);
    await (id ? change(id, requestOf(typed), dropDraft) : create(requestOf(typed), dropDraft));
  };
  return (
    <>
      <WishAddForm
        typed={typed}
        changeInfo={changeInfo}
        addPicture={addPicture}
        openPictures={setPreview}
        openHelp={() => openHelp(true)}
      />
      <BottomBar>
        <ButtonPair
          other={{ text: '返回', onPress: () => msg.emit('router: back') }}
          main={{ text: '提交', onPress: submit }}
        />
      </BottomBar>
      <WishLinkHelpModal visible={isHelpOpen} onClose={() => openHelp(false)} />
      {preview.length > 0 && <ImgPreview data={preview} changeAnnexMask={() => setPreview([])} />}
    </>
  );
}
