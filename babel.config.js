const { dirname, relative, resolve, sep } = require('node:path');

/** Jest can't run `import()`, so tests use `require` instead. */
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

/** Restores the errand of the running code after each `await`: see `core/errand.ts`. */
const keepErrands = ({ template, types }) => {
  const bring = template.statement('const ERRANDS = require(FILE)');
  const goOn = template.expression('ERRANDS.goOn(ERRANDS.errand(), AWAITED)');
  return {
    visitor: {
      // This must run before other plugins transform `await`.
      Program(program, { filename }) {
        const errands = program.scope.generateUidIdentifier('errands');
        let waits = false;
        program.traverse({
          AwaitExpression: {
            exit: (path) => {
              waits = true;
              path.replaceWith(goOn({ ERRANDS: errands, AWAITED: path.node }));
              path.skip();
            },
          },
        });
        const file = relative(dirname(resolve(filename)), `${__dirname}/core/errand`)
          .split(sep)
          .join('/');
        if (waits)
          program.unshiftContainer('body', bring({ ERRANDS: errands, FILE: types.stringLiteral(`./${file}`) }));
      },
    },
  };
};
const isApp = (file) =>
  /^(api|apps|core|shell|src|tykit|uilib)\b(?!.*\.test\.)/.test(relative(__dirname, resolve(file)));

/** Index files with many exports, of which each screen uses few: a module is loaded only when its export is used. */
const INDEX =
  /\/((tykit|react-native-web\/dist|(@react-navigation|react-native-screens)\/.+)\/index\.[jt]s|createLucideIcon\.mjs)$/;

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    env: { test: { plugins: [importInTests] } },
    overrides: [
      { test: (file) => isApp(file ?? ''), plugins: [keepErrands] },
      {
        test: (file) => INDEX.test(file ?? ''),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
    ],
  };
};
