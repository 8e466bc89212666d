import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { uiStyleVariables as ui } from '~/uilib/variables';

interface TitleProps {
  title?: string;
  type?: 'default' | 'detail' | 'search';
  /** Colours of the bar's background. Text and icons are then white. */
  gradual?: readonly [string, string, ...string[]];
  /** The present search text. */
  value?: string;
  /** Shows the actions of a reseller. */
  isDistribution?: boolean;
  handleBack?: () => void;
  handleGraphicMaterial?: () => void;
  handleCommission?: () => void;
  handleMenu?: () => void;
  handleSearch?: () => void;
}

/** A title bar: a plain title, the bar of a goods detail, or a search bar. */
export function Title({ type = 'default', title, gradual, handleBack = noop, ...bar }: TitleProps) {
  const color = gradual ? ui.color_white : 'rgba(0, 0, 0, 0.8)';
  const isDetail = type === 'detail';
  return (
    <LinearGradient
      colors={gradual ?? [ui.color_white, ui.color_white]}
      start={{ x: 0, y: 0.5 }}
      end={{ x: 1, y: 0.5 }}
      style={styles.bar}
    >
      {type === 'default' && (
        <Text numberOfLines={1} style={[styles.title, { color }]}>
          {title}
        </Text>
      )}
      {type === 'search' && <Search {...bar} />}
      {isDetail && <Actions {...bar} />}
      <Tap label="返回" reach={10} onPress={handleBack} style={[styles.back, { left: isDetail ? 12 : 16 }]}>
        <Icon name="back" size={isDetail ? 28 : 20} color={isDetail ? ui.color_grey_99 : color} />
      </Tap>
    </LinearGradient>
  );
}

const VIEWS = [
  { icon: 'categories', caption: '分类' },
  { icon: 'photo', caption: '大图' },
  { icon: 'list', caption: '导航' },
] as const;

function Search({ value, handleSearch }: Pick<TitleProps, 'value' | 'handleSearch'>) {
  return (
    <>
      <View style={styles.search}>
        <Tap label="搜索" reach={12} onPress={handleSearch} style={{ marginRight: 8 }}>
          <Icon name="search" size={16} color={ui.color_grey_99} />
        </Tap>
        {value ? (
          <View style={styles.word}>
            <Text numberOfLines={1} style={{ fontSize: ui.font_size_12, color: ui.color_white }}>
              {value} ×
            </Text>
          </View>
        ) : (
          <Text style={{ fontSize: 12, color: '#939495' }}>搜索商品</Text>
        )}
      </View>
      <View style={[styles.right, { right: 16, gap: 16 }]}>
        {VIEWS.map(({ icon, caption }) => (
          <View key={caption} style={{ alignItems: 'center', gap: 4 }}>
            <Icon name={icon} size={16} />
            <Text style={{ fontSize: ui.font_size_10, color: 'rgba(0, 0, 0, 0.4)' }}>{caption}</Text>
          </View>
        ))}
      </View>
    </>
  );
}

function Actions({
  isDistribution = false,
  handleGraphicMaterial,
  handleCommission,
  handleMenu,
}: Pick<TitleProps, 'isDistribution' | 'handleGraphicMaterial' | 'handleCommission' | 'handleMenu'>) {
  return (
    <View style={[styles.right, { right: 12 }]}>
      {isDistribution && (
        <>
          <Chip text="发圈素材" onPress={handleGraphicMaterial} />
          <Chip text="分享赚￥6.00" onPress={handleCommission} />
        </>
      )}
      <Tap label="更多" reach={6} onPress={handleMenu}>
        <Icon name="more" size={28} />
      </Tap>
    </View>
  );
}

function Chip({ text, onPress }: { text: string; onPress?: () => void }) {
  return (
    <Tap label={text} reach={8} onPress={onPress} style={{ marginRight: ui.spacing_12 }}>
      <LinearGradient {...ui.color_gradient_primary} style={styles.chip}>
        <Text style={{ fontSize: ui.font_size_10, color: ui.color_white }}>{text}</Text>
      </LinearGradient>
    </Tap>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  back: { position: 'absolute', height: 44, justifyContent: 'center' },
  title: { maxWidth: '70%', fontSize: 18, fontWeight: '500' },
  search: {
    position: 'absolute',
    left: 52,
    width: ui.screen_width - 176,
    height: 32,
    paddingLeft: 16,
    paddingRight: 8,
    borderRadius: 14,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: '#F5F5F5',
  },
  word: {
    flexShrink: 1,
    height: 24,
    paddingHorizontal: 8,
    borderRadius: 12,
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  right: { position: 'absolute', flexDirection: 'row', alignItems: 'center' },
  chip: { height: 24, paddingHorizontal: 12, borderRadius: ui.border_radius_12, justifyContent: 'center' },
});
