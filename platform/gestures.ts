// Gestures between screens are set up before the first of them is drawn.
import 'react-native-gesture-handler';
