/** Compiles `import()` to a late `require()` in tests, because Jest cannot load modules lazily. */
const withoutLazyModules = () => ({
  pre() {
    this.file.set('@babel/plugin-proposal-dynamic-import', true);
  },
});

module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  plugins: api.env('test') ? [withoutLazyModules] : [],
});
