/** Something that the person has asked the hospital for, as the hospital keeps it. */
export interface ServiceRequest {
  reqId?: string | number;
  /** A call for help, a service, an appointment, a question; there may be others. */
  reqType: 'SOS' | 'SERVICE' | 'APPT' | 'ENQ';
  /** What was sent, with what the hospital has added. */
  reqBody?: RequestBody | null;
  dttm?: string | null;
  /** When the hospital has taken down a question. */
  addedDate?: string | null;
}

type Text = string | number | null;

/** Names are in the language in which the request was made. */
export interface RequestBody {
  personName?: Text;
  email?: Text;
  mobile?: Text;
  patientName?: Text;
  patientId?: Text;
  facilityName?: Text;
  amount?: Text;
  gatewayRefNo?: Text;

  directiveName?: Text;
  description?: Text;
  preferredDate?: Text;
  serviceAddress?: Text;

  practitionerName?: Text;
  specialityName?: Text;
  preferredAppointmentDate?: Text;

  enquiry?: Text;

  /** The place of a call for help: behind the first "=" as the hospital has written it down, or as the phone sent it. */
  location?: Text;
  latlong?: Text;
}
