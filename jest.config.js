// The app uses the mall's time zone on every phone. Tests run in another zone, so that none passes only because of the
// computer's.
process.env.TZ = 'America/New_York';

module.exports = {
  preset: 'jest-expo',
  testEnvironment: '<rootDir>/test/environment.js',
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/test/setup.ts'],
  setupFilesAfterEnv: ['<rootDir>/test/setupEach.ts'],
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/test/journeys/', '<rootDir>/.build/', '<rootDir>/dist/'],
  moduleNameMapper: { '^~/(.*)$': '<rootDir>/$1' },
  transform: { '\\.mjs$': require('jest-expo/jest-preset').transform['\\.[jt]sx?$'] },
  transformIgnorePatterns: [
    '/node_modules/(?!(.pnpm|react-native|@react-native|@react-native-community|expo|@expo|@expo-google-fonts|react-navigation|@react-navigation|@shopify|react-redux|lucide-react-native|@lobehub|@noble)/?)',
  ],
};
