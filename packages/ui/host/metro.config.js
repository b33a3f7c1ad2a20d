const { getDefaultConfig } = require('expo/metro-config');

// Parts that applications load later lie outside this folder, where the bundler wouldn't find them afterwards.
process.env.EXPO_NO_METRO_LAZY = '1';

const config = getDefaultConfig(__dirname);
// The browser's fonts.
config.resolver.assetExts.push('woff2');

module.exports = config;
