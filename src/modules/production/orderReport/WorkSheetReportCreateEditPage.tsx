import type { ComponentProps } from 'react';
import type { WorkSheetReportCreateEditPage } from '#/modules/production/pages';
import { OrderConfirmationForm } from './OrderConfirmationForm';
import { OrderReportForm } from './OrderReportForm';

export default function OrderReportPage({
  id,
  isConfirm,
  chosen,
}: ComponentProps<typeof WorkSheetReportCreateEditPage>) {
  return id && isConfirm ? <OrderConfirmationForm id={id} /> : <OrderReportForm id={id} chosen={chosen} />;
}
