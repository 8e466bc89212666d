import { type ReactNode, useState } from 'react';
import { ask } from '~/api/ask';
import type { DistributionGoodsMatterVO, MatterPageRequest } from '~/api/records/distribution';
import { tip } from '~/core/msg';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { imagesOf } from './images';
import { MatterRow, type Purpose } from './MatterRow';
import { MatterShareSheet } from './MatterShareSheet';
import { MomentsSuccessLayer } from './MomentsSuccessLayer';

type Matter = DistributionGoodsMatterVO;

interface MatterListProps {
  url: '/distribution/goods-matter/page' | '/distribution/goods-matter/page/new';
  params: MatterPageRequest;
  nothing: string;
  /** Called before a retry loads the list. */
  mainInit?: () => void;
  /** Drawn below the pictures of an entry. */
  renderGoods?: (matter: Matter) => ReactNode;
}

/** Promotional texts with pictures for distributors, the latest change first. Its layers cover the view around it. */
export function MatterList({ url, params, nothing, mainInit, renderGoods }: MatterListProps) {
  const [unfolded, setUnfolded] = useState<readonly string[]>([]);
  const [viewed, setViewed] = useState<{ matter: Matter; at: number }>();
  const [shared, setShared] = useState<{ matter: Matter; purpose: Purpose }>();
  const [isForMoments, setForMoments] = useState(false);
  const list = useListLoads();

  const fold = (id: string) =>
    setUnfolded(unfolded.includes(id) ? unfolded.filter((one) => one !== id) : [...unfolded, id]);
  const finish = async ({ matter, purpose }: NonNullable<typeof shared>) => {
    if (purpose !== 'friends') setShared(undefined);
    if (purpose === 'save') tip('文案已复制，图片已保存');
    if (purpose === 'moments') setForMoments(true);
    await ask('POST /distribution/goods-matter/matter-recommend-num', { body: { id: matter.id } });
    void list.renew();
  };
  return (
    <>
      <TyListView
        url={url}
        dataPropsName="context.distributionGoodsMatterPage.content"
        params={{ ...params, sortColumn: 'updateTime', sortRole: 'desc' }}
        mainInit={mainInit}
        toRefresh={list.toRefresh}
        extraData={unfolded}
        renderEmpty={() => <TYEmpty emptyImg="megaphone" desc={nothing} marginTop={260} />}
        renderRow={(matter) => (
          <MatterRow
            matter={matter}
            isUnfolded={unfolded.includes(matter.id)}
            onFold={() => fold(matter.id)}
            onPicture={(at) => setViewed({ matter, at })}
            onShare={(purpose) => setShared({ matter, purpose })}
          >
            {renderGoods?.(matter)}
          </MatterRow>
        )}
      />
      {shared && (
        <MatterShareSheet
          images={imagesOf(shared.matter)}
          purpose={shared.purpose}
          onShared={() => void finish(shared)}
          onClose={() => setShared(undefined)}
        />
      )}
      {viewed && (
        <ImagesViewer
          images={imagesOf(viewed.matter).map(({ imgSrc }) => imgSrc)}
          current={viewed.at}
          onCancel={() => setViewed(undefined)}
        />
      )}
      {isForMoments && <MomentsSuccessLayer onClose={() => setForMoments(false)} />}
    </>
  );
}
