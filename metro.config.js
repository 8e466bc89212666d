const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// Runs a module when it is first used, not when it is imported: the app starts with only the code that it shows.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// A release's code holds the settings of its build, so a build with other settings must not take it from the cache.
if (process.env.NODE_ENV === 'production') {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  config.cacheVersion = JSON.stringify([config.cacheVersion, ...settings.sort()]);
}

// In a browser, the code that several later screens share would be loaded before the app starts, and it grows with
// every screen. So the page only prefetches it, and the first `import()` runs it.
config.transformer.asyncRequireModulePath = require.resolve('./platform/asyncRequire');
const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (...given) => {
  const built = await serialize(...given);
  const shared = built.artifacts?.find(({ filename }) => /\/__common-\w+\.js$/.test(filename));
  if (shared) {
    shared.metadata.isAsync = true;
    const source = `<link id="shared-code" rel="prefetch" as="script" href="/${shared.filename}" />`;
    built.artifacts.push({ type: 'css-external', filename: 'shared-code', originFilename: '', metadata: {}, source });
  }
  return built;
};

// The icons' package imports it, but browsers draw these shapes themselves.
const resolve = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, name, platform) => {
  if (platform === 'web' && name === 'react-native-svg') return { type: 'empty' };
  return (resolve ?? context.resolveRequest)(context, name, platform);
};

module.exports = config;
