import { APIS } from '#/core/config/RequestConfig';
import { fieldsOf } from '#/core/fieldsOf';
import { isOwnAddress } from '#/core/http/isOwnAddress';
import { busy } from '#/core/notices';
import { ScanLoginPage } from '#/modules/auth';
import {
  FeatureDetailsPage,
  FeatureListPage,
  MachineManagePage,
  MachineSettingsPage,
} from '#/modules/machines';
import { openTarget } from '#/modules/messages';
import { LnviteToJoinPage, mayJoin } from '#/modules/organisations';
import { WebPage } from '#/modules/web';
import type { Page } from '#/stack';
import { loadCodeParameter, reportInductionScan } from './requests';
import {
  type CodeKey,
  type CodeRule,
  type CodeValues,
  isSafeId,
  NO_PERMISSION,
  WRONG_CODE,
} from './rules/readCode';

interface Scanner {
  /** Opens a page in place of the scanner. */
  replace<Args extends object, Result>(page: Page<Args, Result>, args: NoInfer<Args>): void;
  /** Ends when the user leaves the scanner. */
  signal: AbortSignal;
}

interface CodeKind extends CodeRule {
  /** Returns false if there is nothing to open. The user is then told that the code is wrong. */
  open(values: CodeValues, scanner: Scanner): void | Promise<boolean | void>;
}

/** A code for one user, named under the key `owner`. It works only on the home page of the code's organisation. */
const personal = (owner: CodeKey, alsoNeeds?: CodeKey): CodeRule => ({
  forMembers: true,
  fromHome: true,
  needs: ['tenantId', owner],
  refusal(values, { userId, tenantId }) {
    if (!userId || !tenantId) return WRONG_CODE;
    if (values[owner] !== userId) return NO_PERMISSION;
    if (values.tenantId !== tenantId) return '请保持租户一致';
    return !!alsoNeeds && !values[alsoNeeds] && WRONG_CODE;
  },
});

/** Every kind of code, by its number: when it is accepted, and what it opens. */
export const codeKinds: Record<number, CodeKind> = {
  /** Signing in on a desktop. */
  100: {
    fromHome: true,
    needs: ['message'],
    refusal: ({ message }) => !isOwnAddress(message) && WRONG_CODE,
    open: ({ message }, { replace }) => replace(ScanLoginPage, { address: message }),
  },
  /** A notification. */
  101: {
    forMembers: true,
    needs: ['message', 'tenantId'],
    async open({ message }, { signal }) {
      const { notificationName, properties } = fieldsOf(await busy(loadCodeParameter(message, signal)));
      return openTarget(String(notificationName), fieldsOf(fieldsOf(properties).App), {
        from: 'code',
        signal,
      });
    },
  },
  /** A work to-do. */
  102: {
    forMembers: true,
    needs: ['message'],
    async open({ message, tenantId }, { signal }) {
      const toDo = await busy(loadCodeParameter(message, signal));
      const payload = { ...fieldsOf(toDo), ...(tenantId && { tenantId }) }; // the to-do may hold an empty one
      return !!toDo && openTarget('WorkerToDoNoticeName', payload, { from: 'code', signal });
    },
  },
  /** An invitation into an organisation. */
  201: {
    needs: ['message'],
    refusal: ({ message }) => !isSafeId(message) && WRONG_CODE,
    async open({ message: tenantId }, { replace, signal }) {
      if (!(await busy(mayJoin(tenantId, signal)))) return false;
      replace(LnviteToJoinPage, { tenantId });
    },
  },
  /** An invitation to a new employee. */
  202: {
    needs: [],
    needsKeys: ['qrCodeId', 'tenantId'],
    refusal: ({ qrCodeId, tenantId }) => !qrCodeId && !tenantId && WRONG_CODE,
    async open({ qrCodeId, tenantId, companyLogo }, { replace, signal }) {
      await busy(reportInductionScan({ qrCodeId, tenantId }, signal));
      replace(WebPage, { title: '扫码入职', url: inductionUrl({ qrCodeId, tenantId, companyLogo }) });
    },
  },
  /** The attendance machines of an organisation. */
  203: {
    ...personal('userId'),
    open: ({ tenantId }, { replace }) => replace(MachineManagePage, { tenantId }),
  },
  /** The settings of one machine. */
  204: {
    ...personal('userId', 'attendanceMachineId'),
    open: ({ attendanceMachineId: machineId, tenantId }, { replace }) =>
      replace(MachineSettingsPage, { machineId, tenantId }),
  },
  /** The face, fingerprint and card of one employee. */
  205: {
    ...personal('loginUserId', 'userId'),
    open: ({ userId, tenantId }, { replace }) => replace(FeatureDetailsPage, { userId, tenantId }),
  },
  /** The faces, fingerprints and cards of all employees. */
  206: {
    ...personal('loginUserId'),
    open: ({ tenantId }, { replace }) => replace(FeatureListPage, { tenantId }),
  },
  /** The form that a new employee fills in. */
  207: {
    needs: ['qrCodeId', 'tenantId', 'idCardNo'],
    refusal: ({ idCardNo }, { idCard }) => idCardNo !== idCard && '非入职人员不能操作！',
    open({ qrCodeId, tenantId, idCardNo, inductionManageId }, { replace }) {
      const url = inductionUrl({ qrCodeId, tenantId, idCardNo, code: '207', inductionManageId });
      replace(WebPage, { title: '完善入职登记表', url });
    },
  },
};

/** The web pages expect the text "null" for a missing value. */
const inductionUrl = (values: Record<string, string>) =>
  `${APIS.SCAN_CODE_IN_DUCTION}?${new URLSearchParams(
    Object.entries(values).map(([key, value]) => [key, value || 'null']),
  )}`;
