/** What only a web page has. On a phone there is no address to read and nothing is kept. */
export interface PageContext {
  /** A parameter of the address that the page was opened with. */
  parameter(name: string): string | null;
  read(key: string): string | null;
  write(key: string, value: string): void;
  remove(key: string): void;
}

export const pageContext: PageContext | undefined = undefined;
