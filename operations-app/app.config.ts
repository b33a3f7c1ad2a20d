import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  CodeGenerator,
  withAndroidStyles,
  withGradleProperties,
  withMainActivity,
} from 'expo/config-plugins';

const FONT_FOLDER = '../node_modules/@expo-google-fonts/plus-jakarta-sans';
const WEIGHTS = [
  [400, '400Regular'],
  [500, '500Medium'],
  [600, '600SemiBold'],
  [700, '700Bold'],
  [800, '800ExtraBold'],
] as const;
const fontFile = (name: string) => `${FONT_FOLDER}/${name}/PlusJakartaSans_${name}.ttf`;

const MARK = './assets/icon.png';

/** The push project and Android's messaging file; without them the build has no push alerts. */
const { PUSH_PROJECT, ANDROID_MESSAGING_FILE } = process.env;

const WHERE_YOU_ARE = 'Mark the place where you are on the map.';

const config: ExpoConfig = {
  name: 'Vemora Operations',
  slug: 'vemora-operations',
  version: '1.0.0',
  scheme: 'vemora-operations',
  orientation: 'default',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  android: {
    package: 'com.vemora.operations',
    versionCode: 1,
    googleServicesFile: ANDROID_MESSAGING_FILE || undefined,
    // What is kept here is sealed, and its key never leaves the device.
    allowBackup: false,
    // Brought along by packages: drawing over other applications, and starting with the phone.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.RECEIVE_BOOT_COMPLETED',
    ],
  },
  ios: { bundleIdentifier: 'com.vemora.operations', supportsTablet: true },
  icon: MARK,
  web: { bundler: 'metro', output: 'single', favicon: MARK },
  plugins: [
    [
      'expo-font',
      {
        android: {
          fonts: [
            {
              fontFamily: 'Plus Jakarta Sans',
              fontDefinitions: WEIGHTS.map(([weight, name]) => ({ path: fontFile(name), weight })),
            },
          ],
        },
        ios: { fonts: WEIGHTS.map(([, name]) => fontFile(name)) },
      },
    ],
    'expo-secure-store',
    [
      'expo-image-picker',
      {
        cameraPermission: 'Take photos to send in chats and to attach to a record.',
        photosPermission: 'Choose photos to send in chats and to attach to a record.',
        microphonePermission: false,
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: WHERE_YOU_ARE,
        // Never asked for. The store wants a reason for all that the package could ask.
        locationAlwaysPermission: WHERE_YOU_ARE,
        locationAlwaysAndWhenInUsePermission: WHERE_YOU_ARE,
        motionUsagePermission: 'Your movements are not read.',
      },
    ],
    ['expo-notifications', { icon: './assets/alertIcon.png', color: '#00A896' }],
    ['expo-local-authentication', { faceIDPermission: 'Unlock Vemora Operations with your face.' }],
  ],
  extra: { eas: { projectId: PUSH_PROJECT || undefined } },
  experiments: { reactCompiler: true },
};

/** Android's own limit of 6 MB is less than the answers and photos that may wait on the device. */
const withRoomOnAndroid = (before: ExpoConfig) =>
  withGradleProperties(before, (gradle) => {
    gradle.modResults.push({ type: 'property', key: 'AsyncStorage_db_size_in_MB', value: '100' });
    return gradle;
  });

/** Otherwise Android up to 11 starts with the sample drawing of Expo's template, spread over the screen. */
const withPlainStart = (before: ExpoConfig) =>
  withAndroidStyles(before, (styles) => {
    styles.modResults = AndroidConfig.Styles.assignStylesValue(styles.modResults, {
      add: true,
      parent: { name: 'Theme.App.SplashScreen' },
      name: 'android:windowBackground',
      value: '@color/splashscreen_background',
    });
    return styles;
  });

const KEEP_LINK = `  override fun onNewIntent(intent: android.content.Intent) {
    if (intent.action == android.content.Intent.ACTION_VIEW) setIntent(intent)
    super.onNewIntent(intent)
  }`;

/**
 * Android may end the application while its person is with Google. The link that brings them back then comes before
 * the JavaScript, which later asks for the activity's intent. No alert may stay there: each new activity would open it
 * again.
 */
const withLinksKept = (before: ExpoConfig) =>
  withMainActivity(before, (activity) => {
    activity.modResults.contents = CodeGenerator.mergeContents({
      src: activity.modResults.contents,
      newSrc: KEEP_LINK,
      tag: 'links-kept',
      anchor: /class MainActivity/,
      offset: 1,
      comment: '//',
    }).contents;
    return activity;
  });

export default withLinksKept(withPlainStart(withRoomOnAndroid(config)));
