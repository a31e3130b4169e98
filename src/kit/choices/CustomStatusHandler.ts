import { busyHere } from '#/kit/load/busyHere';
import { required } from '#/records/codec';
import { CustomStatusResponseModel } from '#/records/customerStates';
import { lookUp } from './lookUp';
import { pickOne } from './pickOne';

/** Choices among the states that the organisation gives its customers. */
export const CustomStatusHandler = {
  async getCustomStatus() {
    return (await lookUp('/api/rule-setting/state-list', { as: required(CustomStatusResponseModel) })).items;
  },

  async showCustomStatus(currentId?: string | null) {
    const states = await busyHere(CustomStatusHandler.getCustomStatus());
    return pickOne(
      '请选择客户状态',
      states,
      state => state.stateName ?? '',
      state => state.id === currentId,
    );
  },
};
