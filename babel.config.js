/** Jest has no `import()` of its own. */
const importInTests = ({ template }) => {
  const load = template.expression('Promise.resolve().then(() => require(PATH))');
  return {
    visitor: {
      CallExpression(call) {
        if (call.node.callee.type === 'Import') call.replaceWith(load({ PATH: call.node.arguments[0] }));
      },
    },
  };
};

/** Files that only name what is behind them: each part is loaded only when it is first used. */
const INDEX = /\/(tykit|react-native-web\/dist|(@react-navigation|react-native-screens)\/.+)\/index\.[jt]s$/;

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    env: { test: { plugins: [importInTests] } },
    overrides: [
      {
        test: (file) => INDEX.test(file ?? ''),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
    ],
  };
};
