const { withAndroidManifest, withAndroidStyles } = require('expo/config-plugins');

/** From Android 11 on an app isn't told whether a number can be dialled, unless its manifest asks. */
const DIAL = {
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': 'tel' } }],
};

/** What Expo's own settings don't reach in the Android project. */
module.exports = (config) => {
  const withDial = withAndroidManifest(config, (project) => {
    project.modResults.manifest.queries.push({ intent: [DIAL] });
    return project;
  });
  // The app is light at night too, and so must be what the system draws in it.
  return withAndroidStyles(withDial, (project) => {
    const theme = project.modResults.resources.style.find(({ $ }) => $.name === 'AppTheme');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    return project;
  });
};
