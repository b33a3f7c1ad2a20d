type Resolver = (address: string) => string;

let resolver: Resolver = (address) => address;

/** Sets how the address of a chat photo becomes the address that is loaded. */
export function configureFileLinks(resolve: Resolver): void {
  resolver = resolve;
}

/** The address to load for a photo's address; unchanged until the host configures it. */
export const resolveFileLink = (address: string): string => resolver(address);
