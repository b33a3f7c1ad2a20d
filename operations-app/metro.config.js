const { getDefaultConfig } = require('expo/metro-config');
const arrangeScripts = require('../scripts/lib/arrangeScripts');
const { kitNamesVersion } = require('../scripts/lib/kitImports');

const config = getDefaultConfig(__dirname);
// The settings of a build are written into the code, so a build with others must not reuse it. While
// developing they stand beside the code, which then serves every address.
const settings = Object.entries(process.env).filter(
  ([name]) => process.env.NODE_ENV !== 'development' && name.startsWith('EXPO_PUBLIC_'),
);
// The browser's fonts.
config.resolver.assetExts.push('woff2');
config.cacheVersion = JSON.stringify([kitNamesVersion(), settings.sort()]);
config.serializer.customSerializer = arrangeScripts(config.serializer.customSerializer);

module.exports = config;
