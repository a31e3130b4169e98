import { listOf, type RecordOf, record, required, text, untyped } from '#/records/codec';

const IotDeviceFeature = record('IotDeviceFeature', {
  displayName: required(text),
  name: required(text),
  /** The device has it when this is exactly "true". */
  value: required(text),
  nameText: required(text),
});

/** A device as the server's catalogue knows it. */
export const IotDeviceDetailsResponseModel = record('IotDeviceDetailsResponseModel', {
  imageUrl: untyped,
  deviceNo: untyped,
  deviceName: untyped,
  name: untyped,
  deviceTypeText: untyped,
  mac: untyped,
  brandName: untyped,
  website: untyped,
  description: untyped,
  deviceId: untyped,
  features: required(listOf(IotDeviceFeature)),
  id: required(text),
});
export type IotDeviceDetailsResponseModel = RecordOf<typeof IotDeviceDetailsResponseModel>;
