/** The choice that an address asks for; what isn't among the options counts as not given. */
export const knownChoice = (
  options: readonly { value: string }[],
  asked: string | undefined,
): string | undefined => options.find(({ value }) => value === asked)?.value || undefined;
