// The navigator's gestures must be set up before the first screen is drawn.
import 'react-native-gesture-handler';
