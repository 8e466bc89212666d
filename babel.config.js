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

/** Files that name much of which little is used: each part is loaded only when it is. */
const INDEX =
  /\/((tykit|react-native-web\/dist|(@react-navigation|react-native-screens)\/.+)\/index\.[jt]s|createLucideIcon\.mjs)$/;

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
