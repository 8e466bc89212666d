const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// A module runs when it is first used, not when another one that names it does: the app starts with what it shows.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// In a browser, code that several later screens share would be read before the app starts, and there is more of it with
// every screen. The page only names it, and the first `import()` brings it.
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

// The icons' package brings it along, and a browser draws them by itself.
const resolve = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, name, platform) => {
  if (platform === 'web' && name === 'react-native-svg') return { type: 'empty' };
  return (resolve ?? context.resolveRequest)(context, name, platform);
};

module.exports = config;
