module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      {
        // The kit's index names every component: each is loaded only when it is first used.
        test: (file) => Boolean(file?.endsWith('/tykit/index.ts')),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
    ],
  };
};
