import { useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { HoverNavItem } from '~/api/records/system';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { parseJson } from '~/core/util/text';
import { device } from '~/platform/device';
import { HoverNavMenu } from '~/tykit/biz/goods/HoverNavMenu';
import { PageFrame } from '~/tykit/biz/pages/PageFrame';
import { answerPage } from '~/tykit/biz/pages/pageMessages';
import { look } from '~/tykit/look';
import { useVisit } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { addressOf } from './address';
import { TopicPageHeader } from './TopicPageHeader';

/** The server's numbers for the place of a floating menu. */
const ARTICLES = 5;
const TOPICS = 4;

/** A page of the page builder, opened by a link or shown as a tab. */
export default function TopicPage({ route: { params } }: ScreenProps<'PageLink'>) {
  const isOpened = Boolean(params.pageCode);
  const page = isOpened ? params : session.pageLink;
  /** Absent until the address has been worked out. */
  const [source, setSource] = useState<{ address?: string }>();
  const [title, setTitle] = useState('');
  const [menuList, setMenuList] = useState<readonly HoverNavItem[]>([]);
  const [isMenuOpen, changeShow] = useState(false);

  const begin = async () => {
    if (!page) return;
    void addressOf(page).then((address) => setSource({ address }));
    const usePageType = page.pageType === 'article' ? ARTICLES : TOPICS;
    const menu = await ask('GET /hoverNavMobile/:usePageType', { usePageType });
    if (succeeded(menu)) setMenuList(menu.context.hoverNavMobileVO?.navItems ?? []);
  };
  // The login or the delivery address may have changed since.
  useVisit(begin);

  const hear = (text: string) => {
    const message = parseJson<{ type?: string; title?: string; content?: string }>(text);
    if (message?.type === 'pageTitle') setTitle(String(message.title || message.content || ''));
    else answerPage(text);
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <TopicPageHeader
        title={title}
        isShowLeft={isOpened || !page}
        openMenu={menuList.length ? () => changeShow(true) : undefined}
      />
      {page && (!source || source.address) ? (
        source?.address && <PageFrame source={source.address} onMessage={hear} showsLoading />
      ) : (
        <TYEmpty emptyImg="lost" desc="没有找到这个页面" />
      )}
      {isMenuOpen && (
        <HoverNavMenu menuList={menuList} changeShow={changeShow} style={{ top: device.hasNotch ? 80 : 48 }} />
      )}
    </View>
  );
}
