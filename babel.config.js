module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // The bundler compiles components too; tests must meet the same code as people do.
    plugins: ['babel-plugin-react-compiler', './scripts/build/kitImports.js'],
  };
};
