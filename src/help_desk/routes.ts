import type { Operator } from './feedback/feedbackForm';

declare module '../core/navigation' {
  interface RouteParams {
    IssueForm: undefined;
    SearchTicket: undefined;
    TicketDetail: { ticket_id: string };
    TicketRaising: { ticket_id: string };
    BeneficiaryRedressal: undefined;
    CSCFeedback: undefined;
    CSCFeedbackCategory: Operator;
  }
}
