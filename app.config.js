const { EXPO_PUBLIC_APP_NAME: name = '福利商城', EXPO_PUBLIC_CURRENT_VERSION: version = '1.0.0' } = process.env;
/** The stores know the app by this name, and take no second upload with the same number. */
const { APP_ID = 'com.mallapp.buyer', BUILD_NUMBER = '1' } = process.env;

/** What the app asks for, and why: the system shows these words to the buyer. */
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
  ios: {
    bundleIdentifier: APP_ID,
    buildNumber: BUILD_NUMBER,
    // Nothing but https and hashes.
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      // The camera's and the album's own buttons go by it.
      CFBundleDevelopmentRegion: 'zh-Hans',
      CFBundleLocalizations: ['zh-Hans'],
      // Whoever isn't named here can't be asked for, and passes for missing.
      LSApplicationQueriesSchemes: ['tel'],
    },
  },
  android: {
    package: APP_ID,
    versionCode: Number(BUILD_NUMBER),
    // Each maker cuts it in a shape of his own.
    adaptiveIcon: {
      foregroundImage: './shell/icon-android.png',
      monochromeImage: './shell/icon-android.png',
      backgroundColor: '#EE5533',
    },
    allowBackup: false,
    // Packages bring them along, and nothing here uses them: the system's own album hands over what is chosen.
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
