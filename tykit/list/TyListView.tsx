import type { FlashListRef, ListRenderItem } from '@shopify/flash-list';
import {
  type ReactElement,
  type ReactNode,
  useCallback,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useState,
} from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import type { ListPath } from '~/api/ask';
import type { AnswerTo } from '~/api/records';
import { requestPool } from '~/core/request/fetch';
import { deepEqual } from '~/core/util/equal';
import { useServerClock } from '../countdown/useServerClock';
import { look } from '../look';
import { Loading } from '../page/Loading';
import { useReturn } from '../page/onReturn';
import { platformConst } from '../platformConst';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { BackToTopButton } from './BackToTopButton';
import { ListNoMore } from './ListNoMore';
import { LoadFailed } from './LoadFailed';
import { type Line, linesOf, onePerKey } from './lines';
import { type PageProps, Pages, questionOf } from './pages';
import type { Listed, OtherProps, RowOf } from './rows';
import { SteadyList } from './SteadyList';

type Reload<Context> = (props?: Partial<PageProps<Context>>) => Promise<void>;

type ContextOf<Url> = Url extends ListPath ? AnswerTo<`POST ${Url}`> : unknown;

export interface ListViewProps<Url extends ListPath | undefined, Place extends string, Extra, Row extends object>
  extends PageProps<ContextOf<Url>> {
  url?: Url;
  dataPropsName?: Place;
  /** Rows far off the screen are unmounted: state that has to last belongs to the owner. */
  renderRow: (
    row: Listed<Row>,
    extraData: Extra,
    index: number,
    otherPropsObject: OtherProps,
    serverTime: number,
  ) => ReactNode;
  renderHeader?: () => ReactElement | null;
  /** Shown above "没有更多了". */
  renderFooter?: () => ReactNode;
  renderEmpty?: () => ReactElement | null;
  /** The field that identifies a row. */
  keyProps?: string;
  extraData?: Extra;
  numColumns?: number;
  columnWrapperStyle?: StyleProp<ViewStyle>;
  horizontal?: boolean;
  /** Columns whose rows have different heights. */
  isMasonry?: boolean;
  /** The rows hold no state, so a row that comes into view may reuse the views of one that has left. */
  reusesRows?: boolean;
  style?: StyleProp<ViewStyle>;
  showsVerticalScrollIndicator?: boolean;
  /**
   * Shows a spinner during the first load, in a view of `loadingStyle`. By default it does unless `loadingStatus` or
   * `loadingSk` tells the owner, who then shows one.
   */
  isShowLoading?: boolean;
  loadingStyle?: StyleProp<ViewStyle>;
  /**
   * How far the list may stay scrolled down when a new answer comes. By default that is the first row; tabs above it
   * that stay in view need another value.
   */
  answerTop?: number;
  /** Shown under the header during the first load. Without it the header, too, appears only after that load. */
  renderLoading?: () => ReactElement;
  /** False: the list doesn't renew its rows when the user returns to the screen, because the owner does. */
  renewsOnReturn?: boolean;
  /** Changing it to true loads again. */
  needRefresh?: boolean;
  /**
   * Enables pull to refresh while `needRefresh` is true, and shows rows with the same key once. An owner that holds the
   * rows can then also empty the list.
   */
  isWishRefresh?: boolean;
  /** Called before a pull reloads the list. */
  mainInit?: () => void;
  /** Shows "没有更多了" below any rows. */
  showNoMore?: boolean;
  noMoreStyle?: StyleProp<ViewStyle>;
  showBackToTop?: boolean;
  backToTopThreshold?: number;
  /** For screens where something else floats at the button's usual place. */
  backToTopStyle?: StyleProp<ViewStyle>;
  /**
   * Called once, with a function that loads from the first page again and one that renews all rows on show. Owners
   * without a store get both by `useListLoads`.
   */
  toRefresh?: (reload: Reload<ContextOf<Url>>, renew: () => Promise<void>) => void;
  /** Called with false once the first page is drawn, so that the owner hides its skeleton. */
  loadingSk?: (isLoading: boolean) => void;
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** Rows that the owner holds, shown instead of loaded ones. */
  dataSource?: readonly Row[];
}

/**
 * A list that loads its rows page by page. It scrolls by itself, so content that scrolls with it belongs into
 * `renderHeader`. Don't put it into another scroll view: all rows would count as visible, and every page would be
 * loaded.
 */
export function TyListView<
  Url extends ListPath | undefined = undefined,
  const Place extends string = '',
  Extra = object,
  // The row's type follows from the request's table, so that callers needn't name it.
  Row extends object & RowOf<Url, Place> = object & RowOf<Url, Place>,
>(given: ListViewProps<Url, Place, Extra, Row>) {
  const { pageSize = 20, isPagination = true, needRefresh = true, renewsOnReturn = true } = given;
  const props = { ...given, pageSize, isPagination, needRefresh, renewsOnReturn };
  const latest = useRef(props);
  latest.current = props;
  const [, draw] = useState<object>();
  const [pages] = useState(() => new Pages<Row, ContextOf<Url>>(() => latest.current, draw));
  useLoading(pages, props);
  const { shown } = pages;
  const isMissing = shown.failure && !shown.rows.length;
  useReturn(() => (props.renewsOnReturn || isMissing) && props.url && pages.renew());

  const { keyProps = 'id', numColumns = 1, isMasonry, isWishRefresh, dataSource } = props;
  const rows = dataSource && (dataSource.length || isWishRefresh) ? dataSource : shown.rows;
  const columns = isMasonry ? 1 : numColumns;
  const lines = useMemo(
    () => linesOf<Listed<Row>>(isWishRefresh ? onePerKey(rows, keyProps) : rows, keyProps, columns),
    [rows, isWishRefresh, keyProps, columns],
  );

  const isOpening = shown.phase === 'opening';
  const isOutdated = shown.phase === 'changing';
  const { renderRow, extraData = NONE as Extra, columnWrapperStyle, reusesRows } = props;
  const clock = useServerClock();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a corrected clock changes which rows are over
  const drawRow = useCallback(
    (row: Listed<Row>, index: number) => renderRow(row, extraData, index, shown.others, shown.serverTime),
    [renderRow, extraData, shown.others, shown.serverTime, clock],
  );
  const drawLine: ListRenderItem<Line<Listed<Row>>> = useCallback(
    ({ item: { key, index, rows: beside } }) => {
      const drawn = beside.map((row, at) => <ListRow key={at} row={row} index={index + at} draw={drawRow} />);
      // FlashList reuses its cells. The key keeps one row's state from appearing in another.
      return (
        <View
          key={reusesRows ? undefined : key}
          pointerEvents={isOutdated ? 'none' : 'auto'}
          style={[isOutdated && styles.outdated, columns > 1 && [{ flexDirection: 'row' }, columnWrapperStyle]]}
        >
          {drawn}
          {/* In browsers a child with "box-none" accepts touches again, so this view covers the row. */}
          {isOutdated && <View pointerEvents="auto" style={StyleSheet.absoluteFill} />}
        </View>
      );
    },
    [drawRow, columns, columnWrapperStyle, reusesRows, isOutdated],
  );

  const list = useRef<FlashListRef<Line<Listed<Row>>>>(null);
  // Scroll to the first row when the answer to a new request comes. A header that is still in view stays where it is.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once for each request
  useEffect(() => {
    const offset = latest.current.answerTop ?? list.current?.getFirstItemOffset() ?? 0;
    if ((list.current?.getAbsoluteLastScrollOffset() ?? 0) > offset) {
      list.current?.scrollToOffset({ offset, animated: false });
    }
  }, [shown.asked]);

  /** Under another screen a list may have no height: its end always seems near. It loads nothing until it has one. */
  const end = useRef({ isHidden: false, isNear: false }).current;
  const reachEnd = () => {
    end.isNear = end.isHidden;
    if (!end.isHidden) void pages.next();
  };
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    end.isHidden = nativeEvent.layout.height === 0;
    if (end.isNear) reachEnd();
  };

  const [isFar, setFar] = useState(false);
  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    setFar(event.nativeEvent.contentOffset.y > (props.backToTopThreshold ?? 600));
    props.onScroll?.(event);
  };

  if (isOpening && !props.renderLoading)
    return (
      <View aria-busy style={[!props.horizontal && styles.room, props.loadingStyle]}>
        {(props.isShowLoading ?? !(props.loadingStatus || props.loadingSk)) && <Loading />}
      </View>
    );

  const pull = () => {
    requestPool.forget();
    props.mainInit?.();
    void pages.first();
  };
  const renderNoRows = () => {
    if (isOpening) return props.renderLoading?.();
    if (shown.failure) return <LoadFailed answer={shown.failure} onRetry={pull} />;
    return shown.asked && !isOutdated ? props.renderEmpty?.() : null;
  };
  const hasEnd = lines.length > 0 && !props.horizontal;
  const isEnd = shown.more !== 'yes' || rows === dataSource || props.showNoMore;
  return (
    <View onLayout={onLayout} style={[!props.horizontal && styles.room, props.style]}>
      <SteadyList
        ref={list}
        data={lines}
        renderItem={drawLine}
        keyExtractor={({ key }) => key}
        masonry={isMasonry}
        numColumns={isMasonry ? numColumns : 1}
        horizontal={props.horizontal}
        drawDistance={platformConst.screenHeight}
        maintainVisibleContentPosition={{ disabled: true }}
        onEndReached={reachEnd}
        onEndReachedThreshold={0.8}
        onScroll={onScroll}
        scrollEventThrottle={16}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={props.showsVerticalScrollIndicator}
        refreshControl={
          isWishRefresh && needRefresh ? (
            <RefreshControl refreshing={shown.phase === 'refreshing'} onRefresh={pull} />
          ) : undefined
        }
        ListHeaderComponent={props.renderHeader?.()}
        ListEmptyComponent={renderNoRows()}
        ListFooterComponent={
          <>
            {props.renderFooter?.()}
            {hasEnd && shown.failure && <MoreFailed onRetry={() => void pages.next()} />}
            {hasEnd && !shown.failure && isEnd && <ListNoMore noMoreStyle={props.noMoreStyle} />}
          </>
        }
      />
      {isOutdated && <Loading />}
      {props.showBackToTop && isFar && (
        <BackToTopButton
          onPress={() => list.current?.scrollToOffset({ offset: 0, animated: true })}
          style={props.backToTopStyle}
        />
      )}
    </View>
  );
}

const NONE = {};
const styles = StyleSheet.create({
  /** Keeps the views below in place during the load. In browsers `loadingStyle` would replace a plain object. */
  room: { flexGrow: 1, flexShrink: 1 },
  outdated: { opacity: 0.4 },
});

/** Renders a row again only when its data or `draw` has changed. */
function ListRow<Row>({ row, index, draw }: { row: Row; index: number; draw: (row: Row, index: number) => ReactNode }) {
  return useMemo(() => draw(row, index), [row, index, draw]);
}

/** Shown below the rows when a further page failed to load. */
export function MoreFailed({ onRetry }: { onRetry: () => void }) {
  return (
    <Tap
      label="加载失败，点击重试"
      onPress={onRetry}
      style={{ height: 40, alignItems: 'center', justifyContent: 'center' }}
    >
      <Text style={{ fontSize: 12, color: look.soft }}>加载失败，点击重试</Text>
    </Tap>
  );
}

type Loads<Context> = PageProps<Context> &
  Pick<ListViewProps<undefined, '', object, object>, 'needRefresh' | 'loadingSk'> & {
    toRefresh?: (reload: Reload<Context>, renew: () => Promise<void>) => void;
  };

/** Loads at mount and whenever the request changes, and tells the owner when the first page is drawn. */
function useLoading<Row extends object, Context>(
  pages: Pages<Row, Context>,
  { url, params, needRefresh, toRefresh, loadingStatus, loadingSk }: Loads<Context>,
) {
  const before = useRef<Pick<Loads<Context>, 'url' | 'params' | 'needRefresh'>>(undefined);
  useEffect(() => {
    const last = before.current;
    before.current = { url, params, needRefresh };
    const isNew = !last || !deepEqual(questionOf(last), questionOf({ url, params }));
    if (isNew || (needRefresh && !last.needRefresh)) void pages.first();
    else if (last.url !== url) void pages.renew();
    if (!last) toRefresh?.(pages.first, pages.renew);
  });
  useEffect(() => pages.stop, [pages]);

  const { phase, more } = pages.shown;
  const isDrawn = phase !== 'opening';
  /** After a short page one more is requested to be sure of the end, without a loading sign. */
  const isPaging = phase === 'paging' && more === 'yes';
  const tellPaging = useEffectEvent(() => loadingStatus?.(isPaging));
  const tellDrawn = useEffectEvent(() => loadingSk?.(false));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it tells each change
  useEffect(() => {
    if (isDrawn) tellPaging();
  }, [isDrawn, isPaging]);
  useEffect(() => {
    if (isDrawn) tellDrawn();
  }, [isDrawn]);
}
