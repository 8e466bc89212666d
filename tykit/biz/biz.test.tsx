import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { emitted, world } from '~/test/world';
import { FallbackImage } from '../image/FallbackImage';
import { TYEmpty } from '../page/TYEmpty';
import { PopupModal } from './adverts/PopupModal';
import { MiniPurchase } from './cart/MiniPurchase';
import { VoiceInputOverlay } from './search/VoiceInputOverlay';
import { StoreClose } from './stores/StoreClose';

const mockSpeech = { isAvailable: true, stop: jest.fn(), say: (_text: string) => {}, fallSilent: () => {} };
jest.mock('~/platform/speech', () => ({
  speech: {
    get isAvailable() {
      return mockSpeech.isAvailable;
    },
    listen: (_token: string, listener: { onText: (text: string) => void; onEnd: () => void }) => {
      Object.assign(mockSpeech, { say: listener.onText, fallSilent: listener.onEnd });
      return mockSpeech.stop;
    },
  },
}));
jest.mock('~/platform/permissions', () => ({
  requestPermission: async () => true,
}));

test.each([
  [{ routeParams: { cateId: 1 } }, { routeName: 'GoodsListWithoutBottom', showGoBack: true, cateId: 1 }],
  [
    { routeParams: ['ignored'], goUrl: 'Main' as const },
    { routeName: 'Main', showGoBack: true },
  ],
])('the button of an empty list with %j', (props, destination) => {
  render(<TYEmpty isToGoodsList {...props} />);
  fireEvent.press(screen.getByLabelText('逛逛商品'));
  expect(world.opened).toEqual([{ by: 'push', ...destination }]);
});

describe('an advert', () => {
  const show = (link = async (): Promise<unknown> => undefined) => {
    const handleClose = jest.fn();
    render(<PopupModal isModalFlag imgUrl="/advert.webp" link={link} nextPopupId="2" handleClose={handleClose} />);
    return handleClose;
  };

  test('can be closed when its picture is missing', () => {
    const handleClose = show();
    expect(screen.queryByLabelText('关闭')).toBeNull();
    fireEvent(screen.UNSAFE_getByType(FallbackImage), 'error');
    fireEvent.press(screen.getByLabelText('关闭'));
    expect(handleClose).toHaveBeenCalledWith('2');
  });

  test('closes on the back key', () => {
    const handleClose = show();
    act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
    expect(handleClose).toHaveBeenCalledWith('2');
  });

  test.each([
    ['stays when its link leads nowhere', 'default', 0],
    ['closes when its link has been followed', undefined, 1],
  ])('%s', async (_title, result, closed) => {
    const handleClose = show(async () => result);
    await act(async () => fireEvent.press(screen.getByLabelText('查看活动')));
    expect(handleClose).toHaveBeenCalledTimes(closed);
  });
});

test('the cart button shows the stored count, then each new one', async () => {
  await storage.setJson(cache.PURCHASE_NUM, { purchaseNum: 3 });
  render(<MiniPurchase />);
  await waitFor(() => expect(screen.getByText('3')).toBeOnTheScreen());
  act(() => msg.emit('purchaseNum:num', 0));
  screen.getByText('0');
  act(() => msg.emit('purchaseNum:num', 12));
  fireEvent.press(screen.getByLabelText('购物车，12件'));
  expect(world.opened).toEqual([{ by: 'push', routeName: 'PurchaseOrderWithoutBottom', businessModel: 'duv' }]);
});

test('a closed store leaves only the way home', () => {
  render(<StoreClose />);
  act(() => msg.emit('store-close:visible', true));
  fireEvent.press(screen.getByLabelText('去首页'));
  expect(world.opened).toEqual([{ routeName: 'Main' }]);
  expect(screen.queryByText('店铺关闭或不存在')).toBeNull();
});

describe('voice input', () => {
  const open = async () => {
    render(<VoiceInputOverlay />);
    await act(async () => msg.emit('voice-input:visible', true));
  };

  test('sends the recognised text when the speaker falls silent', async () => {
    await open();
    await waitFor(() => expect(screen.getByText('请说出您要找的商品')).toBeOnTheScreen());
    act(() => mockSpeech.say('绿茶'));
    act(() => mockSpeech.fallSilent());
    expect(emitted('speechSearch')).toEqual(['绿茶']);
    expect(mockSpeech.stop).toHaveBeenCalled();
    expect(screen.queryByText('请说出您要找的商品')).toBeNull();
  });

  test('does not start listening after it was cancelled', async () => {
    await open();
    act(() => mockSpeech.fallSilent());
    const { say } = mockSpeech;
    await act(async () => {
      fireEvent.press(screen.getByLabelText('再说一次'));
      fireEvent.press(screen.getByText('取消'));
    });
    expect(mockSpeech.say).toBe(say);
    expect(screen.queryByText('取消')).toBeNull();
  });

  test('reports a missing connection instead of listening', async () => {
    world.sandbox.fail('/alibaba/api/getToken', 'no connection');
    await open();
    await waitFor(() => expect(world.tips).toEqual(['网络错误']));
    expect(screen.queryByText('取消')).toBeNull();
  });

  test('reports that it is not available', async () => {
    mockSpeech.isAvailable = false;
    await open();
    expect(world.tips).toEqual(['功能不可用']);
  });
});
