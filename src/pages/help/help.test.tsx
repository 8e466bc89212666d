import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import HelpCenter from './help-center';
import HelpDetail from './help-detail';

const titles = () => screen.queryAllByText(/^·/).map(({ props }) => props.children.slice(2));

test('articles are listed by category, and a search covers all categories', async () => {
  openScreen(HelpCenter);
  fireEvent.press(await screen.findByRole('tab', { name: '退换货' }));
  await waitFor(() => expect(titles()).toEqual(['如何申请退货退款？', '退款多久到账？']));
  const field = screen.getByLabelText('搜索问题');
  fireEvent.changeText(field, ' 积分 ');
  // The field keeps spaces, or none could be typed between two words.
  expect(field.props.value).toBe(' 积分 ');
  fireEvent.press(screen.getByLabelText('搜索'));
  await waitFor(() => expect(titles()).toEqual(['如何使用企业发放的积分购物？', '积分会过期吗？']));
});

async function openArticle() {
  openScreen(HelpDetail, { id: 7 });
  await screen.findByText('怎样为已完成的订单开具发票？');
  expect(screen.queryByText('已解决')).toBeNull();
  act(() => screen.UNSAFE_getByType(WebView).props.onMessage({ nativeEvent: { data: '320' } }));
}

test("each vote counts once, and a vote that didn't arrive can be repeated", async () => {
  await logIn();
  await openArticle();
  world.sandbox.fail('/helpCenterArticle/clickSolve/:id', 'no connection', 1);
  const press = async (text: string, told: string) => {
    const before = world.tips.length;
    fireEvent.press(screen.getByText(text));
    await waitFor(() => expect(world.tips.slice(before)).toEqual([told]));
  };
  await press('已解决', '网络错误');
  await press('已解决', '感谢您的反馈');
  const votes = asked().length;
  await press('已解决', '您已提交反馈');
  expect(asked()).toHaveLength(votes);
  await press('未解决', '感谢您的反馈');
});

test('a visitor who votes is asked to log in, without another message', async () => {
  await openArticle();
  fireEvent.press(screen.getByText('未解决'));
  await waitFor(() => expect(asked().at(-1)).toContain('clickUnresolved'));
  await waitFor(() => expect(world.tips).toEqual([]));
});

test('attachments open in another app, and only if they have a web address', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const annexList = [
    { annex: 'file:///etc/passwd', annexFileName: 'a' },
    { annex: 'https://files.example/b.pdf', annexFileName: 'b' },
  ];
  world.sandbox.fail('/helpCenterArticle/:id', {
    code: 'K000000',
    context: { helpCenterArticleVO: { id: 1, articleTitle: '附件', annexList } },
  });
  openScreen(HelpDetail, { id: 1 });
  fireEvent.press(await screen.findByText('附件1：a'));
  fireEvent.press(screen.getByText('附件2：b'));
  expect(open.mock.calls).toEqual([['https://files.example/b.pdf']]);
  open.mockRestore();
});
