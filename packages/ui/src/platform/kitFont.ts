/** Phones carry the font in the application package: there is nothing to load. */
export const loadKitFont = (): void => {};
