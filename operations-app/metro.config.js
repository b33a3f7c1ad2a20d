const { getDefaultConfig } = require('expo/metro-config');
const { kitNamesVersion } = require('../scripts/build/kitImports');

const config = getDefaultConfig(__dirname);
config.cacheVersion = kitNamesVersion();

module.exports = config;
