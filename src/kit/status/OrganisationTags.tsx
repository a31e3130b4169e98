import { InfoIcon, TickIcon } from '#/ui/icons';

interface OrganisationTagsProps {
  of: {
    serviceStatus: number | null;
    serviceText: string | null;
    editionDto: { displayName: string | null } | null;
    certificationFlag: number | null;
    certificationStatus: string | null;
  };
  /** Shown if the service is not open and the server sends no text for that. */
  closedText?: string;
}

const tag = 'flex min-w-0 items-center gap-2 rounded-4 border bg-white px-6 py-1';

/** An organisation's edition and certification, in the server's words. A tag without a text is left out. */
export function OrganisationTags({ of: organisation, closedText }: OrganisationTagsProps) {
  const { serviceStatus, serviceText, editionDto, certificationFlag, certificationStatus } = organisation;
  const isClosed = serviceStatus === 0;
  const service = isClosed ? (serviceText ?? closedText) : editionDto?.displayName;
  const isCertified = certificationFlag === 2;
  const Icon = isCertified ? TickIcon : InfoIcon;
  return (
    <div className="flex gap-6 text-11">
      {service && (
        <span className={`${tag} ${isClosed ? 'border-off text-faint' : 'text-brand'}`}>
          <span className="truncate">{service}</span>
        </span>
      )}
      {certificationStatus && (
        <span className={`${tag} max-w-full shrink-0 ${isCertified ? 'text-success' : 'text-warning'}`}>
          <Icon className="size-12 shrink-0" />
          <span className="truncate">{certificationStatus}</span>
        </span>
      )}
    </div>
  );
}
