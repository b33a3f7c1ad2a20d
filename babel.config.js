const { kitNamesVersion } = require('./scripts/lib/kitImports');

module.exports = (api) => {
  api.cache(true);
  // When a kit module moves, the tests of files that name it must be compiled anew.
  const version = kitNamesVersion();
  return {
    presets: ['babel-preset-expo'],
    // The bundler compiles components too; tests must meet the same code as people do.
    plugins: [
      'babel-plugin-react-compiler',
      ['./scripts/lib/kitImports.js', { version }],
      // What the bundler loads later, tests have at hand.
      '@babel/plugin-transform-dynamic-import',
    ],
  };
};
