import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { HelpCenterArticleCateVO, HelpCenterArticleVO } from '~/api/records/help';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { SearchField } from '~/tykit/form/SearchField';
import { Icon } from '~/tykit/Icon';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { CatePanel, CateTabs } from '~/tykit/page/CateTabs';
import { Header } from '~/tykit/page/Header';
import { useVisit } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Answers to buyers' common questions. */
export default function HelpCenter() {
  const [cateList, setCateList] = useState<readonly HelpCenterArticleCateVO[]>([]);
  /** Index of the chosen category; 0 for all. */
  const [active, setActive] = useState(0);
  const [isPanelOpen, setPanelOpen] = useState(false);
  const [queryString, setQueryString] = useState('');
  const [articleTitle, setArticleTitle] = useState('');

  const loadCates = async () => {
    if (cateList.length) return;
    const answer = await ask('POST /helpCenterArticleCate/getCateList', { body: { platformType: 1 } });
    if (succeeded(answer)) setCateList(answer.context.helpCenterArticleCateVOList ?? []);
  };
  useVisit(loadCates);

  const search = () => {
    setActive(0);
    setArticleTitle(queryString.trim());
  };
  const cates = {
    names: ['全部', ...cateList.map(({ cateName = '' }) => cateName)],
    active,
    onChange: (at: number) => {
      setActive(at);
      setPanelOpen(false);
    },
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="帮助中心" />
      <View style={styles.search}>
        <SearchField
          placeholder="搜索问题"
          testID="search-input"
          value={queryString}
          onChangeText={setQueryString}
          onSearch={search}
        />
        <Tap label="搜索" id="search-button" reach={8} onPress={search}>
          <Text>搜索</Text>
        </Tap>
      </View>
      {cateList.length > 1 && <CateTabs {...cates} isOpen={isPanelOpen} onToggle={() => setPanelOpen(!isPanelOpen)} />}
      <View style={{ flex: 1 }}>
        <TyListView
          url="/helpCenterArticle/page"
          dataPropsName="context.helpCenterArticleVOPage.content"
          mainInit={() => void loadCates()}
          params={{ articleCateId: cateList[active - 1]?.id, articleTitle, putPerson: 1 }}
          renderRow={(article) => <ArticleRow {...article} />}
          renderEmpty={() => <TYEmpty emptyImg="book" desc="暂无内容～" />}
        />
        {isPanelOpen && <CatePanel {...cates} onClose={() => setPanelOpen(false)} />}
      </View>
    </View>
  );
}

const ArticleRow = ({ id, articleTitle = '' }: HelpCenterArticleVO) => (
  <Tap
    label={articleTitle}
    onPress={() => msg.emit('router: goToNext', { routeName: 'HelpDetail', id })}
    style={styles.row}
  >
    <Text numberOfLines={1} style={{ flex: 1 }}>{`·\u00A0${articleTitle}`}</Text>
    <Icon name="next" size={12} color={look.soft} />
  </Tap>
);

const styles = StyleSheet.create({
  search: { height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.edge },
  row: {
    height: 46,
    marginHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
});
