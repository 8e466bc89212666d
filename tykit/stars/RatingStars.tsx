import { type StyleProp, View, type ViewStyle } from 'react-native';
import { theme } from '~/core/theme';
import { Icon } from '../Icon';
import { look } from '../look';

interface RatingStarsProps {
  /** The rating out of `maxStars`; a fraction fills part of a star. */
  rating?: number;
  maxStars?: number;
  starSize?: number;
  color?: string;
  emptyStarColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A row of stars that shows a rating. */
export function RatingStars({ rating = 0, maxStars = 5, containerStyle, ...star }: RatingStarsProps) {
  return (
    <View
      accessible
      accessibilityLabel={`${Math.min(rating, maxStars)}星`}
      style={[{ flexDirection: 'row' }, containerStyle]}
    >
      {Array.from({ length: maxStars }, (_star, at) => (
        <Star key={at} share={Math.min(1, Math.max(0, rating - at))} {...star} />
      ))}
    </View>
  );
}

interface StarProps extends Pick<RatingStarsProps, 'starSize' | 'color' | 'emptyStarColor'> {
  /** The filled part, from 0 to 1. */
  share: number;
}

export function Star({ share, starSize = 14, color = theme.getThemeColor(), emptyStarColor = look.pale }: StarProps) {
  return (
    <View>
      <Icon name="star" size={starSize} color={emptyStarColor} filled />
      <View style={{ position: 'absolute', width: starSize * share, height: starSize, overflow: 'hidden' }}>
        <Icon name="star" size={starSize} color={color} filled />
      </View>
    </View>
  );
}

interface RatingProps extends RatingStarsProps {
  maxRating?: number;
  style?: StyleProp<ViewStyle>;
}

/** Small stars, as shown beside a review. */
export const Rating = ({ maxRating, style, ...stars }: RatingProps) => (
  <RatingStars maxStars={maxRating} containerStyle={style} {...stars} />
);

interface StarRatingProps {
  total?: number;
  rating?: number;
  starSize?: number;
  /** Space on each side of a star. */
  starSpacing?: number;
  starColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** The smallest stars, for use in a line of text. */
export const StarRating = ({ total, rating, starSize = 10, starSpacing = 2, starColor, style }: StarRatingProps) => (
  <RatingStars
    rating={rating}
    maxStars={total}
    starSize={starSize}
    color={starColor}
    containerStyle={[{ gap: 2 * starSpacing, paddingHorizontal: starSpacing }, style]}
  />
);
