/** Jest cannot load modules lazily: in tests `import()` becomes a `require()` that comes late. */
const withoutLazyModules = () => ({
  pre() {
    this.file.set('@babel/plugin-proposal-dynamic-import', true);
  },
});

module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  plugins: api.env('test') ? [withoutLazyModules] : [],
});
