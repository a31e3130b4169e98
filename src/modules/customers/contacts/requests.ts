import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { listOf, orElse, required } from '#/records/codec';
import { BaseInfoSetting } from './records/BaseInfoSetting';
import { ContactPersonDetailResponseModel } from './records/contactPersons';
import { ReceiveAddressItem } from './records/ReceiveAddressItem';

export const loadContact = (id: string | null, options?: { signal?: AbortSignal }) =>
  XHttp.get(path`/api/contactperson/get-info/${id}`, {
    as: required(ContactPersonDetailResponseModel),
    ...options,
  });

export const loadAddress = (id: string | null, signal: AbortSignal) =>
  XHttp.get(path`/api/receiveAddress/${id}`, { as: required(ReceiveAddressItem), signal });

/** Type 1 is 威望, type 2 合作程度. */
export const loadBaseInfoSettings = async (baseInfoType: number) =>
  (await XHttp.postJson(
    '/api/basic/base-info-setting/list',
    { baseInfoType },
    { as: orElse(listOf(BaseInfoSetting), null) },
  )) ?? [];
