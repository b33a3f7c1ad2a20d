const KEPT_MS = 60_000;
/** Without it, spreadsheets take a text for an older encoding and spoil its names. */
const UTF_8_MARK = '\uFEFF';

/** Not every browser has a share sheet, and at a desk a file is what one wants. */
export async function shareFile(name: string, text: string): Promise<void> {
  const address = URL.createObjectURL(
    new Blob([UTF_8_MARK, text], { type: 'application/octet-stream' }),
  );
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  // Some browsers read the file only after a while.
  setTimeout(() => URL.revokeObjectURL(address), KEPT_MS);
}
