import './platform/builtIns';
import 'expo';
// The packages for videos and photos need this one, and don't import it themselves.
import 'expo-modules-core';
import './platform/gestures';
import { LogBox } from 'react-native';
import { run } from './platform/run';
import { splash } from './platform/splash';
import { watchForUpdates } from './platform/updates';
import { AppRoot } from './shell/AppRoot';

splash.keep();
LogBox.ignoreAllLogs();
watchForUpdates();
run(AppRoot);
