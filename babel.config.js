/** Compiles `import()` to `require()` in tests, because Jest cannot run `import()` itself. */
const withoutLazyModules = () => ({
  pre() {
    this.file.set('@babel/plugin-proposal-dynamic-import', true);
  },
});

module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  plugins: api.env('test') ? [withoutLazyModules] : [],
});
