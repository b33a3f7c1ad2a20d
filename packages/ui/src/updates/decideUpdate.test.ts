import { decideUpdate, type ReleaseManifest } from './decideUpdate';
import { configureReleaseHosts, releaseManifestUrl } from './releaseHosts';

const HOST = 'releases.example.com';
const URL = `https://${HOST}/download/operations-12.apk`;
const release = { versionCode: 12, versionName: '1.2', url: URL };
const manifest = { app: 'operations', package: 'com.vemora.operations', android: release };

beforeEach(() => configureReleaseHosts({ operations: HOST }));

const decide = (changes: object, installed: number | null = 11, name?: string | null) =>
  decideUpdate('operations', installed, { ...manifest, ...changes } as ReleaseManifest, name).kind;

test('a newer release is offered, and insisted on below the least supported version', () => {
  expect(decide({})).toBe('optional');
  expect(decide({}, 12)).toBe('none');
  expect(decide({ android: { ...release, minSupportedVersionCode: 11 } })).toBe('optional');
  expect(decide({ android: { ...release, minSupportedVersionCode: 11 } }, 10)).toBe('required');
});

test.each([
  ['no release', { android: null }],
  ['a version that is no whole number', { android: { ...release, versionCode: '12' } }],
  ['another application', { app: 'consumer' }],
])('nothing is offered for %s', (_what, changes) => {
  expect(decide(changes)).toBe('none');
});

test.each([
  URL.replace('https', 'http'),
  URL.replace(HOST, `${HOST}:8443`),
  URL.replace(HOST, `${HOST}.example.net`),
  URL.replace(HOST, `someone@${HOST}`),
  URL.replace(HOST, HOST.toUpperCase()),
  URL.replace('/download/', '/'),
  URL.replace('.apk', '.exe'),
  undefined,
])('a file at %s is never offered', (url) => {
  expect(decide({ android: { ...release, url } })).toBe('none');
});

test('the package counts only where the installed one is known', () => {
  expect(decide({ package: 'com.other' })).toBe('optional');
  expect(decide({ package: 'com.other' }, 11, 'com.vemora.operations')).toBe('none');
  expect(decide({}, null)).toBe('none');
});

test('an application without a release host is never updated', () => {
  expect(releaseManifestUrl('operations')).toBe(`https://${HOST}/download/release.json`);
  configureReleaseHosts({});
  expect(releaseManifestUrl('operations')).toBeUndefined();
  expect(decide({ android: { ...release, url: 'https://undefined/download/a.apk' } })).toBe('none');
});
