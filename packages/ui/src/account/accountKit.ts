/** The applications of the marketplace that share this kit. */
export type AppCode =
  'CUSTOMER' | 'MERCHANT' | 'RIDER' | 'OPERATOR' | 'PARTNER_ORG_USER' | 'VEMORA_AGENT';

const APP_NAMES: Record<AppCode, string> = {
  CUSTOMER: 'the Vemora app',
  MERCHANT: 'Merchants',
  RIDER: 'Delivery Partners',
  OPERATOR: 'Operations',
  PARTNER_ORG_USER: 'the PUDO Partners app',
  VEMORA_AGENT: 'Vemora Agents',
};

/** An application's name as headings use it: "Sign in to …". */
export const appDisplayName = (app: AppCode): string => APP_NAMES[app];

/** How people recognise this device in the list of their signed-in devices. */
export interface DeviceInfo {
  label: string;
  platform: string;
}

export interface AccountRequestOptions {
  /** A read when absent. */
  method?: 'POST' | 'PATCH' | 'DELETE';
  body?: Record<string, unknown>;
}

export interface AccountKitConfig {
  app: AppCode;
  /** Sends one call to the service and gives its parsed answer. */
  request: (path: string, options?: AccountRequestOptions) => Promise<unknown>;
  device: () => DeviceInfo;
  /** Where the person is now, for the place picker of the onboarding forms. */
  currentLocation?: () => Promise<{ latitude: number; longitude: number } | null | undefined>;
  /** Base address of the category pictures in the onboarding forms. */
  imageBaseUrl?: () => string;
}

let configured: AccountKitConfig | undefined;

/** Connects the account screens with the application that shows them. The last call wins. */
export function configureAccountKit(config: AccountKitConfig): void {
  configured = config;
}

export function accountKitConfig(): AccountKitConfig {
  if (!configured) {
    throw new Error(
      'configureAccountKit() must be called before the Vemora account screens are used',
    );
  }
  return configured;
}

export const deviceInfo = (): DeviceInfo => accountKitConfig().device();

/** A failed answer of the service, as the application's client raises it. */
export interface ApiFailure extends Error {
  status: number;
  /** The parsed answer. */
  body?: Record<string, unknown>;
}

export const isApiError = (error: unknown): error is ApiFailure =>
  error instanceof Error && typeof (error as Partial<ApiFailure>).status === 'number';
