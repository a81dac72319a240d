export interface DeviceLocale {
  /** Language tags such as "fr-BE", the preferred one first. */
  getLanguageTags(): string[];
  /** Two capitals, or null when the device names no country. */
  getCountry(): string | null;
  /** 15:05, and not 3:05 PM. */
  uses24HourClock(): boolean;
  /** ISO code of the SIM's country as the carrier writes it; rejects without a SIM. */
  getCarrierCountry(): Promise<string>;
}
