import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { HelpCenterArticleVO } from '~/api/records/help';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { openOutside } from '~/platform/openOutside';
import { isWebAddress } from '~/tykit/biz/pages/frame';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { HtmlView } from '~/tykit/html/HtmlView';
import { formatRichText } from '~/tykit/html/richText';
import { Icon } from '~/tykit/Icon';
import { RuledTitle } from '~/tykit/labels/RuledTitle';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type Vote, vote } from './votes';

const CSS = `
body{word-break:break-all}
li{clear:both}
video{height:240px;width:97%}
table{width:97%;border-collapse:collapse}
table,th,td{border:1px solid #000}
th,td{padding:10px;text-align:left}
th{background:#f2f2f2}
blockquote{margin:1.5em 0;padding:.5em 10px;background:#f9f9f9;border-left:10px solid #ccc}`;

/** An article, and the question whether it has helped. */
export default function HelpDetail({ route }: ScreenProps<'HelpDetail'>) {
  const { id = '' } = route.params;
  return (
    <LoadedPage title="查看解决方案" load={() => ask('GET /helpCenterArticle/:id', { id })}>
      {({ helpCenterArticleVO: article }) =>
        article ? <Article {...article} /> : <TYEmpty emptyImg="book" desc="暂无内容～" />
      }
    </LoadedPage>
  );
}

function Article({ id, articleTitle, articleContent, annexList = [] }: HelpCenterArticleVO) {
  const [isLoaded, setLoaded] = useState(false);
  const open = (address?: string) => {
    if (isWebAddress(address)) void openOutside(address);
  };
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={{ backgroundColor: look.card }}
      contentContainerStyle={styles.page}
    >
      <Text style={styles.title}>{articleTitle}</Text>
      <HtmlView
        html={formatRichText(articleContent)}
        css={CSS}
        onLoad={() => setLoaded(true)}
        style={{ marginTop: 12 }}
      />
      {annexList.length > 0 && (
        <View style={{ marginTop: 30, gap: look.edge }}>
          {annexList.map(({ annex, annexFileName = '' }, at) => (
            <Tap
              key={at}
              label={`附件${at + 1}：${annexFileName}`}
              reach={6}
              onPress={() => open(annex)}
              style={styles.annex}
            >
              <Icon name="download" size={16} color={theme.getThemeColor()} />
              <Text style={{ flex: 1 }}>{`附件${at + 1}：${annexFileName}`}</Text>
            </Tap>
          ))}
        </View>
      )}
      {articleContent && isLoaded ? <Feedback id={id} /> : null}
    </ScrollView>
  );
}

function Feedback({ id }: Pick<HelpCenterArticleVO, 'id'>) {
  const [votes, setVotes] = useState({ solve: false, unSolve: false });
  const press = async (how: Vote) => {
    if (await vote(id, how, votes[how])) setVotes((all) => ({ ...all, [how]: true }));
  };
  const key = (how: Vote, text: string) => (
    <SlowTap label={text} selected={votes[how]} onPress={() => press(how)} style={styles.key}>
      <Icon name="thumb" size={20} color={theme.getThemeColor()} />
      <Text style={{ color: votes[how] ? theme.getThemeColor() : look.ink }}>{text}</Text>
    </SlowTap>
  );
  return (
    <View style={{ marginTop: 50 }}>
      <RuledTitle text="以上方案是否解决了您的问题?" style={{ fontSize: 12, color: look.soft }} />
      <View style={styles.keys}>
        {key('solve', '已解决')}
        <View style={styles.divider} />
        {key('unSolve', '未解决')}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: look.edge, paddingBottom: 56 + device.insets.bottom },
  title: {
    paddingBottom: 12,
    fontSize: 16,
    fontWeight: '600',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  annex: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  keys: { marginTop: 32, flexDirection: 'row', alignItems: 'center' },
  key: { flex: 1, height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: look.gap },
  divider: { width: 1, height: 20, backgroundColor: look.hairline },
});
