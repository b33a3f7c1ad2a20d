/** The addresses to try, in their order. */
export interface PicturePlan {
  primary?: string;
  fallback?: string;
}

type Address = string | null | undefined;

/**
 * Decides which addresses a category's picture is tried from. A picture on the device stands for the
 * platform's default one, so only a picture of the category's own is then loaded over it.
 */
export function categoryPicturePlan(
  image: Address,
  fallback: Address,
  defaultPath: Address,
  usesDevicePicture: boolean,
  resolve: (path: string) => string,
): PicturePlan {
  const [own, second, standard] = [image, fallback, defaultPath].map((address) => {
    const path = address?.trim();
    return path ? resolve(path) : undefined;
  });
  if (usesDevicePicture && standard) return { primary: own === standard ? undefined : own };
  return { primary: own ?? standard ?? second, fallback: second ?? standard };
}
