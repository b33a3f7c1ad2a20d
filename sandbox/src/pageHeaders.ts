/** Of the texts that the page and its toolkit put into `<style>`: its two own, and nothing at all. */
const STYLES = [
  'sha256-+R/ZCHnQviXyQb4aRG+FfnYnvSs95Sh3781AvYd08wc=',
  'sha256-2xSxz4W0isxGBev+yLXOb2Q9RzJbokhaTrrIVIYAwT8=',
  'sha256-47DEQpj8HBSa+/TImW+5JCeuQeRkm5NMpJWZG3hSuFU=',
];

const CONTENT_SECURITY = {
  'default-src': "'none'",
  'script-src': "'self'",
  'style-src': STYLES.map((hash) => `'${hash}'`).join(' '),
  'font-src': "'self'",
  'img-src': "'self' data:",
  'media-src': 'blob:',
  'connect-src': "'self'",
  'base-uri': "'none'",
  'form-action': "'none'",
  'frame-ancestors': "'none'",
};

/**
 * What a host sends with the built console, so that nothing runs in it that it didn't bring along, and no page
 * that opened it can lead its tab elsewhere. The README passes them on to whoever runs one.
 */
export const PAGE_HEADERS: Readonly<Record<string, string>> = {
  'Content-Security-Policy': Object.entries(CONTENT_SECURITY)
    .map((rule) => rule.join(' '))
    .join('; '),
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'strict-origin-when-cross-origin',
  'Cross-Origin-Opener-Policy': 'same-origin',
};

/** What stands there is named after its content, so it never changes, and is gone with its release. */
export const isNamedByContent = (path: string): boolean => /^\/(_expo|assets)\//.test(path);

/** How long a browser may keep a file. Sent like the others, and in the README too. */
export const cacheControl = (path: string): string =>
  isNamedByContent(path) ? 'public, max-age=31536000, immutable' : 'no-cache';
