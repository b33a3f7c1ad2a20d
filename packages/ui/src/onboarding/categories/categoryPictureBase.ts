import { accountKitConfig } from '../../account/accountKit';

/** Where the application keeps category pictures; nothing, where it doesn't say. */
export function categoryPictureBase(): string | undefined {
  try {
    return accountKitConfig().imageBaseUrl?.() || undefined;
  } catch {
    return undefined;
  }
}
