/*
 * Confirms that the user is certified and shows the name and document of the latest request,
 * without its further details.
 */
import { HeadedContent } from '#/modules/mine/HeadedContent';
import { ShieldIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { LastRequest } from './LastRequest';

export default function CertificationSuccessPage() {
  return (
    <Screen title="实名认证">
      <HeadedContent Icon={ShieldIcon} head="您已通过实名认证">
        <LastRequest />
      </HeadedContent>
    </Screen>
  );
}
