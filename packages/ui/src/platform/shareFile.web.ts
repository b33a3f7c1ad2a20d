const KEPT_MS = 60_000;

/** Not every browser has a share sheet, and at a desk a file is what one wants. */
export async function shareFile(name: string, text: string): Promise<void> {
  const address = URL.createObjectURL(new Blob([text], { type: 'application/octet-stream' }));
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  // Some browsers read the file only after a while.
  setTimeout(() => URL.revokeObjectURL(address), KEPT_MS);
}
