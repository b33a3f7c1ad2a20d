/** Joins a path of the service to its base address; any other address stays as it is. */
export const pictureAddress = (baseUrl: string, address: string): string =>
  address.startsWith('/') && !address.startsWith('//')
    ? baseUrl.replace(/\/$/, '') + address
    : address;
