// For the browser's twins of what picks files on a phone.

/**
 * Lets the person choose one file; nothing, when they cancel.
 * @param accept The types of file, such as "image/*".
 * @param fromCamera Opens the camera on a phone; a desk's browser shows its file chooser either way.
 */
export function chooseFile(accept: string, fromCamera = false): Promise<File | undefined> {
  // A browser opens none long after the press, and says nothing of it.
  if (navigator.userActivation?.isActive === false) {
    return Promise.reject(new Error('The browser did not open its file chooser. Press again.'));
  }
  return new Promise((resolve) => {
    const chooser = document.createElement('input');
    chooser.type = 'file';
    chooser.accept = accept;
    chooser.hidden = true;
    if (fromCamera) chooser.setAttribute('capture', 'environment');
    const finish = () => {
      chooser.remove();
      resolve(chooser.files?.[0]);
    };
    chooser.addEventListener('change', finish);
    chooser.addEventListener('cancel', finish);
    // Some browsers forget a chooser that is not part of the page.
    document.body.append(chooser);
    chooser.click();
  });
}

export const base64Of = (content: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
