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

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    env: { test: { plugins: [importInTests] } },
    overrides: [
      {
        // The kit's index names every component: each is loaded only when it is first used.
        test: (file) => Boolean(file?.endsWith('/tykit/index.ts')),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
    ],
  };
};
