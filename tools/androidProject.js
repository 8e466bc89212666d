const { withAndroidManifest, withAndroidStyles } = require('expo/config-plugins');

/** From Android 11 on, an app is told whether a number can be dialled only if its manifest asks for that. */
const DIAL = {
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': 'tel' } }],
};

/** Settings of the Android project that Expo's own configuration doesn't offer. */
module.exports = (config) => {
  const withDial = withAndroidManifest(config, (project) => {
    project.modResults.manifest.queries.push({ intent: [DIAL] });
    return project;
  });
  // The app has no dark theme, so the system must not draw its own parts of the app dark.
  return withAndroidStyles(withDial, (project) => {
    const theme = project.modResults.resources.style.find(({ $ }) => $.name === 'AppTheme');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    return project;
  });
};
