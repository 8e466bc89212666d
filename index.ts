import './platform/builtIns';
import 'expo';
// Videos and photos are built upon it, and don't bring it themselves.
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
