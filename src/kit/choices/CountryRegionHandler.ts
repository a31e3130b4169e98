import { busyHere } from '#/kit/load/busyHere';
import { listOf, required, text } from '#/records/codec';
import { lookUp } from './lookUp';
import { pickOne } from './pickOne';

/** Choices among the names of all countries and regions. */
export const CountryRegionHandler = {
  getCountryRegion: () =>
    lookUp('/api/countryregion/get-countryregion', { scope: 'host', as: required(listOf(text)) }),

  /** The picker always opens at the first country. */
  async showCountryRegionPicker() {
    const names = await busyHere(CountryRegionHandler.getCountryRegion());
    return pickOne(
      '国家/地区',
      names,
      name => name,
      () => false,
    );
  },
};
