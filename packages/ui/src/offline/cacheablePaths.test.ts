/*
 * Checks the path rules mostly with near misses, so that a pattern made wider or narrower shows
 * up.
 */
import { isOfflineCacheablePath } from './cacheablePaths';

// `/profiles/7` passes because the file rule needs a slash right before `file`, and `compared`
// because `compare` must end its segment. With `7/8` the order id spans two segments, so the quote
// rule doesn't match.
test.each([
  ['/operations/categories', true],
  ['/operations/help?topic=otpx', true],
  ['/operations/help?topic=otpx&q=refund', false],
  ['/account/auth/google', false],
  ['/account/otp-codes', false],
  ['/deliveries/assigned', false],
  ['/chat/file/7', false],
  ['/profiles/7', true],
  ['/health', false],
  ['/health/details', true],
  ['/merchants/wholesale/sectors?city=1', false],
  ['/merchants/wholesale/compared', true],
  ['/merchants/wholesale/purchase-orders/7/quote', false],
  ['/merchants/wholesale/purchase-orders/7/quotes', true],
  ['/merchants/wholesale/purchase-orders/7/8/quote', true],
  ['/pudo-partners/nodes/stations/7/assisted-orders/9', false],
  ['/pudo-partners/nodes/pudos/7/assisted-orders', true],
])('%s: %s', (path, cacheable) => {
  expect(isOfflineCacheablePath(path)).toBe(cacheable);
});
