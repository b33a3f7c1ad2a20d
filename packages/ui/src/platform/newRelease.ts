/** On a phone all code stands in the package, so it never meets that of another release. */
export const hasNewRelease = async (): Promise<boolean> => false;

export const openNewRelease = async (): Promise<boolean> => false;
