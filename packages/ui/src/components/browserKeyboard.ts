/** Phones and tablets need no help with their keyboards; the browser twin does. */
export function installBrowserKeyboard(): void {}
