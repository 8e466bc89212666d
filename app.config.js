const { EXPO_PUBLIC_APP_NAME: name = '福利商城', EXPO_PUBLIC_CURRENT_VERSION: version = '1.0.0' } = process.env;
/** The stores identify the app by `APP_ID`, and accept each build number only once. */
const { APP_ID = 'com.mallapp.buyer', BUILD_NUMBER = '1' } = process.env;
/** Where phones fetch new versions of the app's logic. */
const { UPDATES_URL } = process.env;

/** Reasons for the permissions. The system shows them to the buyer when it asks. */
const camera = '用于拍照上传图片和扫码';
const photos = '用于从相册选择要上传的图片';
const savePhotos = '用于把海报和二维码保存到相册';
const microphone = '用于语音搜索商品';
const location = '用于查找附近的收货地址和自提点';
const motion = '用于在健步走活动中读取您的步数';

module.exports = {
  name,
  slug: 'mall-app',
  scheme: 'mallapp',
  version,
  orientation: 'portrait',
  icon: './shell/icon.png',
  userInterfaceStyle: 'light',
  platforms: ['ios', 'android', 'web'],
  ...(UPDATES_URL && { updates: { url: UPDATES_URL }, runtimeVersion: { policy: 'appVersion' } }),
  ios: {
    bundleIdentifier: APP_ID,
    buildNumber: BUILD_NUMBER,
    // The app encrypts nothing itself: it only uses https and hashes.
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      // The language of the system's own buttons in the camera and the album.
      CFBundleDevelopmentRegion: 'zh-Hans',
      CFBundleLocalizations: ['zh-Hans'],
      // iOS reports the apps for all schemes that are not listed here as missing.
      LSApplicationQueriesSchemes: ['tel'],
    },
  },
  android: {
    package: APP_ID,
    versionCode: Number(BUILD_NUMBER),
    // Each phone maker cuts this icon in a shape of its own.
    adaptiveIcon: {
      foregroundImage: './shell/icon-android.png',
      monochromeImage: './shell/icon-android.png',
      backgroundColor: '#EE5533',
    },
    allowBackup: false,
    // Packages add these permissions, but the app needs none of them: the system's own album hands over the pictures.
    blockedPermissions: [
      'SYSTEM_ALERT_WINDOW',
      'VIBRATE',
      'ACTIVITY_RECOGNITION',
      'READ_MEDIA_IMAGES',
      'READ_MEDIA_VIDEO',
      'READ_MEDIA_AUDIO',
      'READ_MEDIA_VISUAL_USER_SELECTED',
    ].map((permission) => `android.permission.${permission}`),
  },
  web: { lang: 'zh-CN', bundler: 'metro', output: 'single', name, favicon: './shell/icon.png' },
  plugins: [
    ['expo-camera', { cameraPermission: camera, microphonePermission: microphone }],
    ['expo-image-picker', { cameraPermission: camera, microphonePermission: microphone, photosPermission: photos }],
    ['expo-media-library', { photosPermission: photos, savePhotosPermission: savePhotos, granularPermissions: [] }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: location,
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: motion,
      },
    ],
    ['expo-sensors', { motionPermission: motion }],
    ['expo-secure-store', { faceIDPermission: false }],
    ['expo-splash-screen', { image: './shell/icon.png', imageWidth: 120, backgroundColor: '#ffffff' }],
    './tools/androidProject',
  ],
};
