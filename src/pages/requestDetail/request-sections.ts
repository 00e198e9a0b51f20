import type { LabelKey } from '../../records/labels';
import type { ServiceRequest } from '../../records/request';
import type { Resource } from '../resource/resource';

interface Section {
  heading?: LabelKey;
  facts: { label: LabelKey; text: string }[];
}

type Value = string | number | null | undefined;

/** All that a request of this kind says, and a dash for what it leaves out. A kind that is new to the app says nothing. */
export function sectionsOf(request: ServiceRequest, { labels, getFormattedDateTime }: Resource): Section[] {
  const { reqType, dttm, addedDate } = request;
  const body = request.reqBody ?? {};
  const patient = section('lbl_req_for', ['frm_patientname', body.patientName], ['lbl_req_uhid', body.patientId]);
  const sender = section(
    'lbl_req_at',
    ['frm_email', body.email],
    ['frm_mobile', body.mobile],
    ['lbl_req_date', getFormattedDateTime(reqType === 'ENQ' ? addedDate : dttm)],
  );
  const payment = section('lbl_ttl_pay_info', ['lbl_req_amount', body.amount], ['lbl_req_pay_ref', body.gatewayRefNo]);

  switch (reqType) {
    case 'SERVICE': {
      const service = section(
        undefined,
        ['lbl_req_desc', body.description],
        ['lbl_req_pref_date', body.preferredDate],
        ['frm_hospital', body.facilityName],
        ['lbl_req_addr', body.serviceAddress],
      );
      service.facts.unshift({ label: 'lbl_ttl_req_type', text: String(body.directiveName ?? '') });
      return [service, patient, sender, payment];
    }
    case 'APPT': {
      const appointment = section(
        undefined,
        ['lbl_ttl_req_type', labels.tab_schedule],
        ['hdr_doctor', body.practitionerName],
        ['tab_byspecialty', body.specialityName],
        ['lbl_req_pref_date', body.preferredAppointmentDate],
        ['frm_hospital', body.facilityName],
      );
      return [appointment, patient, sender, payment];
    }
    case 'SOS':
      return [section(undefined, ['lbl_ttl_req_type', labels.hme_emer]), sender];
    case 'ENQ': {
      const enquiry = section(undefined, ['lbl_ttl_req_type', labels.hdr_enquiry], ['lbl_enquiry_txt', body.enquiry]);
      return [enquiry, sender];
    }
    default:
      return [];
  }
}

function section(heading: LabelKey | undefined, ...facts: [label: LabelKey, value: Value][]): Section {
  return { heading, facts: facts.map(([label, value]) => ({ label, text: value ? String(value) : '-' })) };
}
