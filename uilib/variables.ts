import { Dimensions } from 'react-native';
import { gradient } from '../tykit/gradient';
import { look } from '../tykit/look';

const { width, height } = Dimensions.get('window');

/** Fixed colours, sizes and distances of the library. The mall's own colours don't apply to them. */
export const uiStyleVariables = {
  font_size_10: 10,
  font_size_12: 12,
  font_size_14: 14,
  font_size_16: 16,
  font_size_18: 18,
  font_size_20: 20,
  font_size_24: 24,
  spacing_4: 4,
  spacing_6: 6,
  spacing_8: 8,
  spacing_12: 12,
  spacing_28: 28,
  border_radius_2: 2,
  border_radius_6: 6,
  border_radius_12: 12,
  color_white: '#FFFFFF',
  color_black: '#000000',
  color_grey_33: look.ink,
  color_grey_99: look.faint,
  color_grey_cc: '#CCCCCC',
  color_grey_eb: look.hairline,
  color_grey_f5: look.ground,
  color_transparent: 'transparent',
  color_brand: 'rgb(255, 102, 0)',
  color_gradient_primary: gradient('#FF9A3D', '#FF6600'),
  color_gradient_second: gradient('#FFD119', '#FFA200'),
  color_gradient_opacity: gradient('rgba(255, 255, 255, 0.8)', 'rgba(255, 255, 255, 1)'),
  color_gradient_grey: gradient('#E6E6E6', '#CCCCCC'),
  color_gradient_red: gradient('#FF7A5C', '#F0321E'),
  color_gradient_green: gradient('#5CC98A', '#1FA35B'),
  screen_width: width,
  screen_height: height,
} as const;
