import { type ReactNode, type RefObject, useRef } from 'react';
import { Animated, type ScrollView, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { BackToTopButton } from '~/tykit/list/BackToTopButton';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { platformConst } from '~/tykit/platformConst';
import { GoodsDetailNav } from '../detail/DetailNav';
import { GoodsDetailSkeleton } from '../detail/GoodsDetailSkeleton';
import { BAR_HEIGHT } from './GoodsBar';
import { PagePanels } from './panels';
import type { GoodsPageStore } from './store';

interface GoodsPageProps {
  /** The sections of the page, which scroll. */
  children: ReactNode;
  /** The bar at the bottom, with the buttons that buy. */
  bar: ReactNode;
  /** Further buttons over the pictures. */
  keys?: ReactNode;
  /** Panels and choosers that lie over the page. */
  over?: ReactNode;
  /** Given by a parent that scrolls the page itself. */
  scroller?: RefObject<ScrollView | null>;
}

/** A page of goods, with the parts that all have: buttons over the pictures, the back-to-top button, the panels. */
export const GoodsPage = Relax<GoodsPageStore, GoodsPageProps>()(
  ['loadingStatus', 'failure', 'showVideo', 'menuList', 'handClick', 'reload'],
  ({
    children,
    bar,
    keys,
    over,
    scroller,
    relaxProps: { loadingStatus, failure, showVideo, menuList, handClick, reload },
  }) => {
    const ownScroller = useRef<ScrollView>(null);
    const page = scroller ?? ownScroller;
    const scrollY = useRef(new Animated.Value(0)).current;
    if (failure) {
      return (
        <View style={styles.screen}>
          <LoadFailed answer={failure} onRetry={() => void reload()} />
          <GoodsDetailNav />
        </View>
      );
    }
    return (
      <View style={styles.screen}>
        <View style={{ flex: 1 }}>
          <Animated.ScrollView
            ref={page}
            scrollEventThrottle={16}
            onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], { useNativeDriver: true })}
            contentContainerStyle={styles.page}
          >
            {children}
          </Animated.ScrollView>
          <Animated.View style={{ transform: [{ translateX: scrollY.interpolate(belowPictures()) }] }}>
            <BackToTopButton onPress={() => page.current?.scrollTo({ x: 0, y: 0, animated: true })} />
          </Animated.View>
          {loadingStatus && <GoodsDetailSkeleton />}
          {/* While a video is shown, its own button to close it takes the place of these buttons. */}
          {!showVideo && (
            <GoodsDetailNav
              stickyScrollY={scrollY}
              onReach={() => page.current?.scrollTo({ y: 0, animated: false })}
              onMenu={menuList.length ? () => handClick(true) : undefined}
            >
              {keys}
            </GoodsDetailNav>
          )}
        </View>
        {bar}
        {over}
        <PagePanels />
      </View>
    );
  },
);

/** The back-to-top button slides in when the pictures are out of view. */
const belowPictures = () => ({
  inputRange: [0, platformConst.screenWidth, platformConst.screenWidth + 60],
  outputRange: [80, 80, 0],
  extrapolate: 'clamp' as const,
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: look.ground },
  page: { gap: look.gap, paddingBottom: BAR_HEIGHT },
});
