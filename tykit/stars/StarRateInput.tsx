import { useState } from 'react';
import { View } from 'react-native';
import { noop } from '~/core/noop';
import { Tap } from '../Tap';
import { Star } from './RatingStars';

interface StarRateInputProps {
  /** The subject of the rating, for screen readers. */
  label?: string;
  /** The initial score. */
  rating?: number;
  maxStars?: number;
  disabled?: boolean;
  /** Half stars can't be entered, so this makes the row read-only. */
  halfStarEnabled?: boolean;
  size?: 'large' | 'small';
  onNumChange?: (stars: number) => void;
}

/** A row of stars for entering a rating. */
export function StarRateInput({
  label = '',
  rating = 0,
  maxStars = 5,
  disabled = false,
  halfStarEnabled = false,
  size = 'large',
  onNumChange = noop,
}: StarRateInputProps) {
  const [score, setScore] = useState(rating);
  const isLarge = size === 'large';
  return (
    <View style={{ flexDirection: 'row' }}>
      {Array.from({ length: maxStars }, (_star, at) => (
        <Tap
          key={at}
          label={`${label}${at + 1}星`}
          selected={score === at + 1}
          disabled={disabled || halfStarEnabled}
          onPress={() => {
            setScore(at + 1);
            onNumChange(at + 1);
          }}
          style={{ width: isLarge ? 22 : 14, height: 30, alignItems: 'center', justifyContent: 'center' }}
        >
          <Star share={at < score ? 1 : 0} starSize={isLarge ? 14 : 10} />
        </Tap>
      ))}
    </View>
  );
}
